using System.Xml.Serialization;

namespace Korvanta.Modes.Story;

/// <summary>One talk screen.</summary>
public partial class StorylineScreen : Serializable<StorylineScreen>
{
    /// <summary>0 neutral, 1 the user's side, 2 the opponent's side, 3 the storyline's progress.</summary>
    [Stored] public SecureInt? TypeID { get; set; }

    [XmlElement("ActorInfo")] public ActorInfo[] ActorInfo { get; set => field = value ?? []; } = [];
}
