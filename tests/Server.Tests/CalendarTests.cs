using System.Xml.Linq;
using Korvanta.Server.Content;

public sealed class CalendarTests
{
    const string show = """
        <Show>
          <Chapter ID="{everweek 0 of 2}" From="01/05/2001 12:00"/>
          <Chapter ID="{everweek 1 of 2}" From="01/05/2001 12:00"/>
          <Event ID="{week}" From="01/01/2001 00:00" To="01/01/2001 23:59"/>
          <Row><Chapter>{everweek 0 of 2}</Chapter></Row>
          <Box From="01/01/2002 00:00" To="12/31/2099 23:59"/>
        </Show>
        """;

    static XElement At(int year, int month, int day) => XElement.Parse(Calendar.Apply(show, new DateTime(year, month, day, 15, 0, 0)));

    static List<string> Ids(XElement show, string name) => [.. show.Elements(name).Select(element => element.Attribute("ID")!.Value)];

    [Fact]
    public void Positions_of_past_chapters_never_change()
    {
        var now = Ids(At(2026, 12, 26), "Chapter");
        var later = Ids(At(2027, 3, 9), "Chapter");
        Assert.Equal(Enumerable.Range(1, now.Count).Select(week => week.ToString()), now);
        Assert.Equal(now, later.Take(now.Count));
    }

    [Fact]
    public void An_event_keeps_its_number_and_dates_and_one_always_runs()
    {
        var first = At(2026, 12, 26).Elements("Event").ToDictionary(e => e.Attribute("ID")!.Value, e => e.ToString());
        var next = At(2027, 1, 2).Elements("Event").ToDictionary(e => e.Attribute("ID")!.Value, e => e.ToString());
        Assert.Equal(29, first.Keys.Intersect(next.Keys).Count());
        Assert.All(first.Keys.Intersect(next.Keys), id => Assert.Equal(first[id], next[id]));
        Assert.Contains(next.Values, text => text.Contains("From=\"12/28/2026 00:00\""));
    }

    [Fact]
    public void Today_moves_daily_and_fixed_dates_stay()
    {
        var box = At(2026, 12, 26).Element("Box")!;
        Assert.Equal(("12/26/2026 00:00", "12/31/2099 23:59"), (box.Attribute("From")!.Value, box.Attribute("To")!.Value));
        Assert.Contains(At(2026, 12, 26).Elements("Row"), row => row.Value == "2");
    }
}
