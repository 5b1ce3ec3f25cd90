using static Korvanta.Tevlin.Localization;

namespace Korvanta.Tutorial;

public sealed partial class DialogTapMeterInstructions
{
    public void SetText() => DelayTaps();
}
