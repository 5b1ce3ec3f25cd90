using Engine;
using Game.Tests.Ui;
using Korvanta.Social.Chat;

namespace Game.Tests.Social;

public sealed class ChatDialogTests : FrontEndWorld
{
    [Fact]
    public void A_talk_that_leads_to_another_ends()
    {
        Enter();
        foreach (var name in new[] { "Ann", "Ben", "Ann" })
        {
            DialogChat.OpenPrivate(Menus, name, name, null, null);
            Pass(0.2f);
        }
        List<DialogChat> open = [];
        Scenes.GetAll(open);
        Assert.Single(open);
    }
}
