namespace Korvanta.Core;

/// <summary>Brings the screens of a bundle that lies beside the program, for as long as its scene stands.</summary>
public sealed class UIAssetManager : Component
{
    Bundle? m_Bundle;
    BundleFileMap? m_BFM;

    public string m_AssetBundleName { get; set; } = "";

    protected override void Created()
    {
        if (m_AssetBundleName == "" || TheAssetManager.HasAssetBundle(m_AssetBundleName)) return;
        Run(Open());
    }

    protected override void Destroyed()
    {
        foreach (var (name, _) in m_BFM?.Files ?? []) TheAssetManager.UnregisterScreen(name);
        if (m_Bundle == null) return;
        TheAssetManager.UnregisterAssetBundle(m_Bundle);
        m_Bundle.Unload(withObjects: true);
    }

    Steps Open()
    {
        var load = Bundle.Load(BundleFileMap.PathOf(m_AssetBundleName));
        yield return load;
        if (load.Bundle == null)
        {
            Log.Error($"[UIAssetManager] {m_AssetBundleName}: {load.Error}");
            yield break;
        }
        TheAssetManager.RegisterAssetBundle(m_Bundle = load.Bundle, m_AssetBundleName);
        m_BFM = new BundleFileMap(m_Bundle.Find<string>(m_AssetBundleName + ".asset") ?? "");
        foreach (var (name, file) in m_BFM.Files) TheAssetManager.RegisterScreen(name, file);
    }
}
