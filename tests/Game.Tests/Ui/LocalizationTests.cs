using Korvanta.Tevlin;

namespace Korvanta.Tests.Ui;

public class LocalizationTests
{
    [Fact]
    public void Finds_texts_with_line_breaks_and_survives_broken_lines()
    {
        Localization.ParseLanguage("""
            msgid "One<br>Two"
            msgstr "Eins<br>Zwei"
            msgid "
            msgid "{0} Wins"
            msgstr "{0 Siege"
            msgid "Say "Ziva""
            msgstr "Sag "Ziva""
            """);
        try
        {
            Assert.Equal("Eins\nZwei", Localization.GetString("One<br>Two"));
            Assert.Equal("Eins\nZwei", Localization.GetString("One\nTwo"));
            Assert.Equal("Sag \"Ziva\"", Localization.GetString("Say \"Ziva\""));
            Assert.Equal("3 Wins", Localization.GetStringFormat("{0} Wins", 3));
            Assert.Equal("Unknown", Localization.GetString("Unknown"));
        }
        finally { Localization.ParseLanguage(""); }
    }
}
