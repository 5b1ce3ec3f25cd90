namespace Korvanta.Social.Chat;

/// <summary>A line that did not get through. It may have arrived, and only the reply was lost: the same words to the same people
/// are the same call once more, which the server posts once.</summary>
sealed class UnsentLine
{
    string? to, text;
    Action? again;

    public void Send(string to, string text, Action send)
    {
        var next = (to, text) == (this.to, this.text) ? again! : send;
        (this.to, this.text, again) = (null, null, null);
        next();
    }

    /// <summary>While the failure is being told.</summary>
    public void Keep(string to, string text, Action send) => (this.to, this.text, again) = (to, text, GameServerManager.Repeat(send));
}
