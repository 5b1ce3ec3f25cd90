namespace Korvanta.Economy.Awards;

/// <summary>What an empty page could hold: each kind of award once, with the first place where it is won.</summary>
public sealed class MissingAwards : Component
{
    const int Most = 3;

    public MissingAward _Award = null!;

    /// <param name="prizes">From the nearest to the farthest.</param>
    public void Show(SecureString type, IEnumerable<(List<RewardData> Rewards, string Place)> prizes)
    {
        Node.RemoveAllChildCopies();
        foreach (var (reward, place) in prizes.SelectMany(static prize => prize.Rewards, static (prize, reward) => (Reward: reward, prize.Place))
            .Where(prize => prize.Reward.RewardType == type).DistinctBy(static prize => prize.Reward.IDProxy).Take(Most))
            Node.AddChildFromTemplate(_Award, award => award.Set(reward, place));
    }
}

/// <summary>An award that the player has none of.</summary>
public sealed class MissingAward : Component
{
    public Image _Picture = null!;
    public Label _Name = null!, _Place = null!;

    public void Set(RewardData reward, string place)
    {
        _Picture.SafeSetImage(reward.GetAwardIcon());
        (_Name.Text, _Place.Text) = (reward.GetTileName(), place);
    }
}
