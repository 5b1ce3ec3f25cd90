namespace Korvanta.Home;

/// <summary>Still being built.</summary>
public sealed class MMSettings : ScreenNotOpenYet;

public sealed class DialogChangeNicknameNew : NotOpenYet
{
    public void Set(Action? callback) => Answer = callback;
}
