namespace Korvanta.Match.Hud.Menu;

/// <summary>A dot that tells whether a move is ready. Once it is restricted it stays so.</summary>
public sealed class MoveDot : Component
{
    public Node? _NotEnoughDot, _ReadyDot, _RestrictedDot;

    public bool Restricted { get; private set; }
    public int ReadyValue { get; private set; } = -1;

    public void Set(string? SetType, int ReadyValue)
    {
        if (Restricted) return;
        Restricted = SetType == "Restricted";
        _NotEnoughDot.SafeSetActive(SetType == "NotReady");
        _ReadyDot.SafeSetActive(SetType == "Ready");
        _RestrictedDot.SafeSetActive(Restricted);
        if (ReadyValue != -1) this.ReadyValue = ReadyValue;
    }
}
