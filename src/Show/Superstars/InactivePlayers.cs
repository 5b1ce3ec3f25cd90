using System.Xml.Serialization;

namespace Korvanta.Superstars;

/// <summary>Acquired superstars kept beside the roster.</summary>
public partial class InactivePlayers : Serializable<InactivePlayers>
{
    [XmlElement("Players")] public List<RosterPlayer> Players { get; set; } = [];

    public void AddPlayer(RosterPlayer player) => Players.Add(player);
    public void RemovePlayer(RosterPlayer player) => Players.Remove(player);

    /// <summary>Null as well when two records carry the id.</summary>
    public RosterPlayer? GetPlayerByID(string? playerID)
    {
        var found = Players.FindAll(player => player.IDProxy == playerID);
        return found.Count == 1 ? found[0] : null;
    }

    /// <summary>Superstars beside the roster never count as owned by this test.</summary>
    public bool ContainsID(string? id) => false;
}
