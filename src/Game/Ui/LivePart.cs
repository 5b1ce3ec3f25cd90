namespace Korvanta.Ui;

/// <summary>A part of a screen that is made anew once what it is made from has changed. See `UIScreen.Follow`.</summary>
public sealed class LivePart(Func<object> facts, Action make, Node?[] places)
{
    object? shown;

    /// <summary>Whether the part stands still behind a dialog.</summary>
    internal bool WaitsForDialogs { get; private set; }

    /// <summary>Where taps do nothing for a moment after the part has changed by itself.</summary>
    internal Node?[] Places => places;

    /// <summary>Leaves the part as it is while a dialog stands in front, which may be selling what the part would show by then.</summary>
    public LivePart WaitForDialogs()
    {
        WaitsForDialogs = true;
        return this;
    }

    /// <summary>Called when the part has been made, whoever wanted that. Until then there is nothing to keep true.</summary>
    public void Remember() => shown = facts();

    /// <summary>Makes the part for the first time, if nobody else does.</summary>
    public void Show()
    {
        make();
        Remember();
    }

    /// <summary>Makes the part anew if it has grown old. True when it has.</summary>
    internal bool Renew()
    {
        if (shown == null || facts() is var now && shown.Equals(now)) return false;
        shown = now; // also if it is made only when the server has answered
        make();
        return true;
    }
}
