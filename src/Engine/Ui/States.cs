namespace Engine.Ui;

/// <summary>Names of looks as bits, so that switching one makes no garbage.</summary>
static class States
{
    static readonly Dictionary<string, ulong> bits = [];

    /// <summary>Set below everything that stands on paper, so that one class of text is readable on both grounds.</summary>
    public static readonly ulong Ground = Bit("paper");

    public static readonly ulong Hover = Bit("hover"), Pressed = Bit("pressed"), Disabled = Bit("disabled"), On = Bit("on"), Active = Bit("active");

    public static ulong Bit(string name)
    {
        if (bits.TryGetValue(name, out var bit)) return bit;
        if (bits.Count == 64) throw new InvalidOperationException($"No room for the state {name}: there are 64 already");
        return bits[name] = 1ul << bits.Count;
    }
}
