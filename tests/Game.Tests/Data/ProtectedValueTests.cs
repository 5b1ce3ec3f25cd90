using System.Reflection;
using System.Xml.Serialization;
using Korvanta.Data;

namespace Game.Tests.Data;

public sealed class ProtectedValueTests
{
    [Fact]
    public void Values_survive_the_mask_and_mix_with_plain_ones()
    {
        SecureInt five = 5, big = 4294967297;
        SecureFloat tenth = 0.1f, precise = 1.00000012f;
        SecureLong huge = long.MinValue;
        SecureInt? missing = null;
        SecureDate date = new DateTime(2024, 12, 25, 10, 20, 30, 750, DateTimeKind.Utc);

        Assert.Equal(1, (int)big);
        Assert.Equal((0.1f, 1f), ((float)tenth, (float)precise));
        Assert.Equal(long.MinValue, (long)huge);
        Assert.Equal(new DateTime(2024, 12, 25, 10, 20, 30), (DateTime)date);
        Assert.Equal("x5|5x|3|12.5", "x" + five + "|" + five + "x" + "|" + new SecureInt(7) / new SecureInt(2) + "|" + (five * 2.5f).ToString());
        Assert.True(five > 4 && five <= 5 && missing == 0 && missing != 5 && five + missing == 5 && Math.Max(five, 9) == 9);
        Assert.Equal(0, (int)(five / missing));
        Assert.Equal(long.MinValue, (long)(huge / new SecureLong(-1)));
        Assert.True(date > DateTime.UnixEpoch && date - DateTime.UnixEpoch > TimeSpan.Zero);
    }

    [Fact]
    public void An_empty_protected_text_is_neither_equal_nor_unequal_to_an_empty_one()
    {
        SecureString empty = "", a = "A";
        SecureString? missing = null;
        Assert.False(empty == "");
        Assert.False(empty != "");
        Assert.True(missing == "" && missing == null && a == "A" && a != "a" && a != null);
        Assert.Throws<InvalidOperationException>(() => a.Equals(5));
    }

    [Fact]
    public void A_changed_value_reads_as_zero_and_is_reported_by_name()
    {
        var reports = new List<string>();
        ProtectedValue.Tampered = reports.Add;
        try
        {
            foreach (DescribedValue value in new DescribedValue[] { new SecureInt(5), new SecureFloat(5), new SecureDate(DateTime.UnixEpoch) })
            {
                value.Description = "Price.Amount";
                value.GetType().GetField("data", BindingFlags.NonPublic | BindingFlags.Instance)!.SetValue(value, "12345");
                Assert.Equal(value switch { SecureInt => "0", SecureFloat => "0", _ => "01/01/0001 00:00:00" }, value.ToString());
            }
        }
        finally { ProtectedValue.Tampered = null; }
        Assert.Equal(3, reports.Count);
        Assert.All(reports, text => Assert.Equal("Attempting to modify data in memory: Price.Amount", text));
    }

    public sealed class Sample : Serializable<Sample>
    {
        public SecureInt? Int;
        [XmlElement("Text")] public List<SecureString> Texts = [];
        [XmlElement("Date")] public SecureDate[]? Dates;
        public SecureFloat? Float;
        public SecureLong? Long;
        public SerializableDictionary<string, SecureInt> Counts = [];
        public SerializableDictionary<int, Sample[]> Inner = [];
        public int Parsed;
        public override void PostDeserializationAction() => Parsed++;
    }

    [Fact]
    public void Records_travel_as_text_and_bytes()
    {
        var inner = new Sample { Int = 3 };
        var sample = new Sample
        {
            Int = -7, Texts = ["<a>", new SecureString(null), ""], Dates = [new DateTime(2024, 3, 4)], Float = 0.5f, Long = 1L << 40,
            Counts = { ["a"] = 5, ["b"] = 6 }, Inner = { [4] = [inner] },
        };
        foreach (var read in new[] { Sample.FromXML(sample.ToXML()), Sample.FromBytes(sample.ToBytes())! })
        {
            Assert.Equal(-7, (int)read.Int);
            Assert.Equal(["<a>", null, ""], read.Texts.Select(text => text.getValue()));
            Assert.Equal(new DateTime(2024, 3, 4), read.Dates![0].getValue());
            Assert.Equal((0.5f, 1L << 40), ((float)read.Float, (long)read.Long));
            Assert.Equal((5, 6, 3), ((int)read.Counts["a"], (int)read.Counts["b"], (int)read.Inner[4][0].Int));
            Assert.Equal((1, 0), (read.Parsed, read.Inner[4][0].Parsed));
        }
        Assert.Contains("<Counts><item><key><string>a</string></key><value><SecureInt>5</SecureInt></value></item>", sample.ToXML());
    }

    [Fact]
    public void Empty_elements_stand_for_zero_and_never_stop_a_list()
    {
        var read = Sample.FromXML("<Sample><Int/><Text/><Text>b</Text><Date/><Float></Float><Long/><Counts/><Inner> </Inner><Parsed>4</Parsed></Sample>");
        Assert.Equal((0, 0f, 0L, 5), ((int)read.Int, (float)read.Float, (long)read.Long, read.Parsed));
        Assert.Equal([null, "b"], read.Texts.Select(text => text.getValue()));
        Assert.Throws<InvalidOperationException>(() => Sample.FromXML("<Sample><Int>x</Int></Sample>"));
    }
}
