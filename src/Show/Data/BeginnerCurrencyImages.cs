using System.Globalization;
using System.Xml.Serialization;

namespace Korvanta.Data;

/// <summary>The pictures of the draft currencies that beginners get, by number.</summary>
public sealed class BeginnerCurrencyImages : Serializable<BeginnerCurrencyImages>
{
    public string? BeginnerCurrencyBackupImage { get; set; }
    [XmlElement("BeginnerCurrencyImage")] public List<BeginnerCurrencyImage>? bci;

    public string? GetBeginnerCurrencyImage(int i)
    {
        var id = i.ToString(CultureInfo.InvariantCulture);
        return bci?.Find(image => image.ID == id) is { } found ? found.Image : BeginnerCurrencyBackupImage;
    }
}

public sealed class BeginnerCurrencyImage : Serializable<BeginnerCurrencyImage>
{
    [XmlAttribute] public string? ID { get; set; }
    [XmlAttribute] public string? Image { get; set; }
}
