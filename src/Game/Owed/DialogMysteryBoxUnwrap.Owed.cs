using static Korvanta.Tevlin.Localization;

namespace Korvanta.Economy.Awards;

public sealed partial class DialogMysteryBoxUnwrap
{
    public void SetupPlayerDialog() => _PromptLabel.SafeSetText(GetString("SIGNATURE PLAYER BOX"));
}
