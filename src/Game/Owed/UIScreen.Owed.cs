namespace Korvanta.Ui;

public abstract partial class UIScreen
{
    public bool BackButtonPressed() => OnBackButtonPressed();
}
