using Korvanta.Server.Content;
using Korvanta.Server.Storage;

namespace Korvanta.Server.Economy;

/// <summary>Presents that wait for players. The game never says that it has one, so a gift counts as given once its reply has arrived.</summary>
public sealed class GiftFeature(Database database, ServerPages pages) : IFeature
{
    public void Register(Handlers on) => on.Player<GetGiftsRequest, GetGiftsResponse>((call, request) =>
    {
        var waiting = pages.Read("gifts").Where(gift => gift.Holds(call.Now) && gift.Number("level") <= request.UserLevel
            && !database.Any($"select 1 from gifts_given where user_id = {call.UserId} and gift_id = {gift.Value()}")).ToList();
        call.AfterReply(() =>
        {
            foreach (var gift in waiting)
                database.Run($"insert or ignore into gifts_given values ({call.UserId}, {gift.Value()})");
        });
        return new() { Gifts = waiting.ConvertAll(gift => new Gift { Description = gift.Line("text"), RewardBoxId = gift.Line("box") }) };
    });
}
