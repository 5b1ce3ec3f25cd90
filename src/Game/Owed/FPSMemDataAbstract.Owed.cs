namespace Korvanta.Core;

/// <summary>Adds what it knows to each record.</summary>
public abstract class FPSMemDataAbstract : Component
{
    public void Collect(FPSMemRecord record) => Fill(record);
    protected abstract void Fill(FPSMemRecord record);
}
