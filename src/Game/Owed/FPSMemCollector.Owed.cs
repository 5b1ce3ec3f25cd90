namespace Korvanta.Core;

/// <summary>Notes how the game runs, in records of what its node's sources know, and hands them to the node's stores.</summary>
public sealed class FPSMemCollector : Component
{
    public enum CollectorType { PER_FRAME, PER_SECOND }

    readonly List<FPSMemDataAbstract> sources = [];
    readonly List<FPSMemStoreAbstract> stores = [];
    FPSMemRecord[] records = [];
    int position, framesLeft;
    double lastTime;

    public CollectorType CollectorTypeValue { get; set; } = CollectorType.PER_SECOND;

    /// <summary>Frames or seconds from one record to the next.</summary>
    public int CollectPeriod { get; set; } = 5;

    /// <summary>So many records go to the stores at once.</summary>
    public int CacheSize { get; set; } = 1;

    /// <summary>Elsewhere nothing is noted.</summary>
    public List<string> Platforms { get; set; } = ["Windows", "OSX", "iOS", "Android"];

    protected override void Created()
    {
        FindComponents();
        if (CheckPlatform()) InitCache();
        else RemoveComponents();
    }

    protected override void Started()
    {
        framesLeft = CollectPeriod;
        lastTime = Clock.Real.Now;
    }

    protected override void EachFrame()
    {
        if (CollectorTypeValue == CollectorType.PER_FRAME) UpdateFrames();
        else UpdateSeconds();
    }

    public void FindComponents()
    {
        Node.GetAll(sources);
        Node.GetAll(stores);
        sources.RemoveAll(source => source.Node != Node);
        stores.RemoveAll(store => store.Node != Node);
        if (sources.Count == 0) Log.Error($"{Node.Path}: the collector needs a data component beside it");
        if (stores.Count == 0) Log.Error($"{Node.Path}: the collector needs a store component beside it");
    }

    public bool CheckPlatform() => Platforms.Contains(AssetBundles.Utility.GetPlatformName());

    public void InitCache()
    {
        records = [.. Enumerable.Range(0, CacheSize).Select(_ => new FPSMemRecord())];
        position = 0;
    }

    public void RemoveComponents()
    {
        sources.ForEach(source => source.Remove());
        stores.ForEach(store => store.Remove());
        Remove();
    }

    public void UpdateFrames()
    {
        if (--framesLeft > 0) return;
        Collect();
        framesLeft = CollectPeriod;
    }

    public void UpdateSeconds()
    {
        if (Clock.Real.Now - lastTime < CollectPeriod) return;
        Collect();
        lastTime = Clock.Real.Now;
    }

    public void Collect()
    {
        records[position].Clear();
        foreach (var source in sources) source.Collect(records[position]);
        if (++position < CacheSize) return;
        position = 0;
        Store();
    }

    public void Store() => stores.ForEach(store => store.Store(records));
}
