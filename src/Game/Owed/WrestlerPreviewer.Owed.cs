using System.Globalization;

namespace Korvanta.Match.Actors;

public sealed partial class WrestlerPreviewer
{
    public int[] GetAllWrestlerIDs() => [.. allWrestlerData.Select(static data => int.Parse(data.ID!, CultureInfo.InvariantCulture)).Order()];
}
