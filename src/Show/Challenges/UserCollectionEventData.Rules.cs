namespace Korvanta.Challenges;

public partial class UserCollectionEventData
{
}
