namespace Korvanta.Kem.SoundManager.Internals;

/// <summary>The one pump, made when first needed.</summary>
public static class UpdatePump
{
    static UpdatePumpBehaviour? instance;

    public static IUpdatePump Instance
    {
        get
        {
            if (instance != null) return instance;
            var node = new Node("ZZZ_MessagePump");
            node.KeepAcrossScenes();
            return instance = node.Add<UpdatePumpBehaviour>();
        }
    }

    public static void Destroy()
    {
        if (instance != null) instance.Node.DestroyNow();
        instance = null;
    }
}
