using static Korvanta.Tevlin.Localization;

namespace Korvanta.Home.Settings;

/// <summary>Takes the mailed temporary password and a new one.</summary>
public sealed class DialogChangeEmailPasswordNew : AccountDialog
{
    public TextInput? _TemporaryPassword, _Password, _ConfirmPassword;
    public Label? _Message;

    public void Set() => _Message.SafeSetText("");

    public void OnClickUpdateEmailPasswordAction()
    {
        if (_TemporaryPassword == null || _Password == null || _ConfirmPassword == null) return;
        if (_TemporaryPassword.Text == "" || _Password.Text == "" || _ConfirmPassword.Text == "")
            Refuse(GetString("Temporary Password, Password and Password Confirmation fields are required"));
        else if (_Password.Text != _ConfirmPassword.Text) Refuse(GetString("Password and Password Confirmation do not match"));
        else
            GameActions.AppActions.ResetPassordWithCode(_TemporaryPassword.Text, _Password.Text, (message, isDone) =>
            {
                if (this == null) return;
                if (isDone) CloseSelf();
                else Refuse(message);
            });
    }

    void Refuse(string message) => _Message.SafeSetText(message);
}
