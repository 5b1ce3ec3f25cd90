using Korvanta.Core;
using Korvanta.Tevlin;

namespace Game.Tests.Core;

public sealed class StringUtilsTests
{
    [Theory]
    [InlineData("0.00:00:00", "Time Expired", "", "Time Expired")]
    [InlineData("2.03:04:05", "2 DAYS, 03:04:05", "2 DAYS, 03:04", "2d 03hr 04m")]
    [InlineData("1.00:00:09", "1 DAY, 00:00:09", "1 DAY, 00:00", "1d 00hr 00m")]
    [InlineData("03:00:00", "03:00:00", "03:00", "03hr 00m")]
    [InlineData("00:04:05", "04:05", "00:04", "00hr 04m")]
    [InlineData("00:00:45", "00:45", "Less than 1m", "Less than 1m")]
    public void Countdowns(string span, string label, string noSeconds, string withLabels)
    {
        var countdown = TimeSpan.Parse(span);
        Assert.Equal(label, StringUtils.GetTimeRemainingLabel(countdown));
        Assert.Equal(noSeconds, StringUtils.GetTimeRemainingLabelNoSeconds(countdown));
        Assert.Equal(withLabels, StringUtils.GetTimeRemainingWithLabelsNoSeconds(countdown));
    }

    [Fact]
    public void Ordinals() => Assert.Equal("1st 2nd 3rd 4th 11th 13th 21st 101st 111th 0th -1th",
        string.Join(' ', new[] { 1, 2, 3, 4, 11, 13, 21, 101, 111, 0, -1 }.Select(StringUtils.Ordinalize)));

    [Theory]
    [InlineData("1,234.5%", "1,000 1.1k 1000k 2.5m 1,234,567 15% $4.99")]
    [InlineData("1.234,5 %", "1.000 1,1k 1000k 2,5m 1.234.567 15 % $4,99")]
    public void Numbers_are_written_as_the_language_does(string example, string written)
    {
        Localization.ParseLanguage($"msgid \"1,234.5%\"\nmsgstr \"{example}\"");
        try
        {
            Assert.Equal(written, string.Join(' ', [.. new[] { 1_000, 1_050, 1_000_000, 2_450_000 }.Select(balance => StringUtils.GetBalanceDisplayString(balance)),
                StringUtils.Number(1_234_567), StringUtils.Percent(15), Localization.GetStringFormat("${0:0.00}", 4.99m)]));
        }
        finally { Localization.ParseLanguage(""); }
    }

    [Fact]
    public void Bracketed_texts_end_at_a_lone_closing_mark()
    {
        Assert.Equal(["b", "d"], Utils.ExtractSubtringsInBrackets("a[b]c[d]e", "[", "]"));
        Assert.Equal("b]c[d", Utils.ExtractSubtringInBrackets("a[b]c[d]e", "[", "]"));
        Assert.Empty(Utils.ExtractSubtringsInBrackets("a]b[c]", "[", "]"));
    }

    [Fact]
    public void A_changed_price_fails_its_digest()
    {
        string[] keys = [Utils.PriceDigest("PICK", false, "HARD", 100), Utils.PriceDigest("PICK", true, "HARD", 50)];
        Assert.True(Utils.VerifyMd5Security(keys, "PICK", true, "HARD", 50));
        Assert.False(Utils.VerifyMd5Security(keys, "PICK", false, "HARD", 50));
        Assert.True(Utils.VerifyMd5Security([], "PICK", false, "HARD", 1));
    }
}
