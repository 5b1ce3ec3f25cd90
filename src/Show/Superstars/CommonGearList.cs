using System.Xml.Serialization;

namespace Korvanta.Superstars;

/// <summary>All gear of the game, found by id.</summary>
public class CommonGearList : Serializable<CommonGearList>
{
    readonly Dictionary<string, CommonGear> byID = [];
    CommonGear[] gear = [];

    public string? Perforce { get; set; }

    [XmlElement("CommonGear")]
    public CommonGear[] CommonGear
    {
        get => gear;
        set
        {
            gear = value ?? [];
            foreach (var item in gear) byID.Add(item.ID!, item);
        }
    }

    public CommonGear? getByID(string? id) => id == null ? null : byID.GetValueOrDefault(id);
}
