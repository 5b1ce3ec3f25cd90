using System.Xml.Serialization;

namespace Korvanta.Modes.Story;

/// <summary>One talk screen.</summary>
public partial class StorylineScreen : Serializable<StorylineScreen>
{
    /// <summary>0 neutral, 1 the user's side, 2 the opponent's side, 3 the storyline's progress.</summary>
    [XmlIgnore] public SecureInt? TypeID { get; set; }
    [XmlAttribute("TypeID")]
    public int TypeIDProxy { get => TypeID; set => TypeID = new SecureInt(value) { Description = "StorylineScreen.TypeID" }; }

    [XmlElement("ActorInfo")] public ActorInfo[] ActorInfo { get; set => field = value ?? []; } = [];
}
