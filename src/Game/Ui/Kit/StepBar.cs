namespace Korvanta.Ui.Kit;

/// <summary>Steps of a way: those done, the next one, and those after it.</summary>
public sealed class StepBar : Drawn
{
    public int Done { get; set => Change(ref field, value); }
    public int Of { get; set => Change(ref field, value); } = 5;

    protected override Vector2 Natural(Look look) => new(Of * 25 - 4, 8);

    public override void Draw(Pen pen, Look look)
    {
        for (var i = 0; i < Of; i++)
            pen.Box(new(i * 25, (Box.Height - 8) / 2), new(21, 8), i < Done ? Box.Is("paper") ? Ink.Black : Ink.Paper : i == Done ? Ink.Go : Box.Is("paper") ? Ink.PaperLow : Ink.Line, 1);
    }
}
