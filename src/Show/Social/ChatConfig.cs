using System.Xml.Serialization;

namespace Korvanta.Social;

/// <summary>Limits, price and polling delays of the chat. Times are seconds.</summary>
public partial class ChatConfig : Serializable<ChatConfig>
{
    [XmlAttribute] public int GlobalPostLockOutTime;
    [XmlAttribute] public int FavoriteTeamPostLockOutTime;
    [XmlAttribute] public int MaxGlobalMessages = 100;

    [Stored(Report = "GlobalMessageCost")] public SecureInt? GlobalMessageCost { get; set; }

    [XmlAttribute] public int MaxPersonalChatThreads;
    [XmlAttribute] public int PrivateChatRefreshTime;
    [XmlAttribute] public int GlobalChatRefreshTime;
    [XmlAttribute] public int ClubChatRefreshTime;
    [XmlAttribute] public int ChatMessagesBlockSize = 50;
}
