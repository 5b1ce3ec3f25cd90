namespace Korvanta.Ui.Kit;

public sealed partial record Brand
{
    /// <summary>What is readable on its main ink.</summary>
    public Color OnMain => Name is "QXL" or "Tarsel" ? Ink.Black : Ink.Paper;
}
