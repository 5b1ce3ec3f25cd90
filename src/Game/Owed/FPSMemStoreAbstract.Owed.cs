namespace Korvanta.Core;

/// <summary>Takes the records as they are collected.</summary>
public abstract class FPSMemStoreAbstract : Component
{
    public abstract void Store(IReadOnlyList<FPSMemRecord> records);
}
