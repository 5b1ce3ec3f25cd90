namespace Korvanta.Home;

/// <summary>Takes the mailed temporary password and a new one.</summary>
public sealed partial class DialogChangeEmailPasswordNew : UIDialog_New
{
    public Label? _Message;

    public void Set() => _Message.SafeSetText("");
}
