namespace Korvanta.Core;

/// <summary>Keeps a bundle that lies beside the program in memory, from the first scene that asks for it to the end.</summary>
public sealed class LoadCommonAssetBundle : Component
{
    static Bundle? m_Bundle;
    static bool isAsked;

    public string _AssetName { get; set; } = "";

    protected override void Started()
    {
        if (isAsked) Remove();
        else Run(Open());
    }

    Steps Open()
    {
        isAsked = true;
        Node.KeepAcrossScenes();
        var load = Bundle.Load(BundleFileMap.PathOf(_AssetName));
        yield return load;
        m_Bundle = load.Bundle;
        if (m_Bundle == null) Log.Error($"The common bundle {_AssetName}: {load.Error}");
        else
            foreach (var name in m_Bundle.Names) m_Bundle.Find<object>(name);
    }
}
