namespace Korvanta.Superstars;

public partial class InactivePlayers
{
    public void RemovePlayerByID(string? id)
    {
        if (GetPlayerByID(id) is { } player) Players.Remove(player);
    }
}
