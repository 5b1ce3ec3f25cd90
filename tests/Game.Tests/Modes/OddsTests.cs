using Korvanta.Modes;

namespace Game.Tests.Modes;

public sealed class OddsTests
{
    [Theory]
    [InlineData(0.643f, false, 64)]
    [InlineData(0.998f, false, 99)]
    [InlineData(1, false, 99)]
    [InlineData(0, false, 1)]
    [InlineData(1, true, 100)]
    [InlineData(0.998f, true, 99)]
    [InlineData(0, true, 0)]
    public void A_match_is_never_called_won_before_the_bell(float chance, bool isDrawn, int percent) => Assert.Equal(percent, Odds.Percent(chance, isDrawn));
}
