namespace Korvanta.ContentBuilder.Sound;

/// <summary>Everything that makes sounds, set up from content/sounds. Its parts may be used from many threads.</summary>
sealed class Studio
{
    readonly Sheets sheets;
    readonly Recipes recipes;
    readonly Crowd crowd;
    readonly Band band;
    readonly Announcer announcer;

    public Studio(string folder)
    {
        sheets = new(folder);
        var rooms = sheets.Read("rooms.txt")[""].Lines.ToDictionary(line => line.Kind, line => new Room(line));
        Materials materials = new(sheets);
        Instruments instruments = new(sheets, materials);
        recipes = new(sheets, materials, rooms, instruments);
        crowd = new(recipes, new Speech(sheets), rooms);
        band = new(instruments, recipes, rooms);
        announcer = new(rooms["hall"]);
    }

    public Dictionary<string, Block> Read(string file) => sheets.Read(file);
    public Score Score(string file) => new(sheets, file);

    /// <summary>A short sound at its written level.</summary>
    public Clip Effect(Block block, int take = 0) => Master.Finish(recipes.Make(block.Name, take), block.Head.Get("level", -18), isLong: false);

    public Clip Line(string text) => Master.Finish(announcer.Say(text), -15, isLong: false);

    public Clip Crowd(Block block) => Master.Finish(crowd.Make(block), block.Head.Get("level", -20), isLong: true);

    /// <summary>What a hall calls for one of its favourites, twice; commas part the beats.</summary>
    public Clip Chant(string performer, string words) => Master.Finish(crowd.Chant(performer, [.. words.Split(',').Select(Announcer.Spell)]), -18, isLong: true);

    public Clip Piece(Score score) => Master.Finish(band.Play(score, score.Head.Has("loop")), score.Head.Get("level", -16), isLong: true);
}
