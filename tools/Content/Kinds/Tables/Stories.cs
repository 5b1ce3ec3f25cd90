using System.Globalization;

namespace Korvanta.ContentBuilder.Tables;

/// <summary>Turns the story files into campaigns, storylines and what they pay.</summary>
sealed class Stories(Sources sources, List<Superstar> superstars, Boxes boxes)
{
    public List<Line> Campaigns { get; } = [];
    public List<Line> Storylines { get; } = [];
    public List<Line> Rewards { get; } = [];

    public void Read()
    {
        foreach (var file in sources.Files("stories").Where(file => char.IsDigit(Path.GetFileName(file)[0]))) Campaign(sources.Page(file));
    }

    void Campaign(List<Line> blocks)
    {
        var head = blocks[0];
        var campaign = new Line(head, "CampaignData").With("ID", head.Value).With("Name", head.Need("title"));
        Campaigns.Add(campaign);
        Line? chapter = null, storyline = null;
        List<Line> matches = [];
        for (var i = 1; i <= blocks.Count; i++)
        {
            var block = i < blocks.Count ? blocks[i] : null;
            if (block?.Key == "match")
            {
                matches.Add(block);
                continue;
            }
            if (storyline != null) Storyline(head.Value, chapter!, storyline, matches);
            (storyline, matches) = (null, []);
            if (block?.Key == "chapter") campaign.With(chapter = Chapter(head.Value, block));
            else if (block?.Key == "storyline") storyline = block;
            else if (block != null) throw new ContentException(block, $"\"{block.Key}\" is neither chapter, storyline nor match");
        }
    }

    /// <summary>A chapter. Where its matches stand in the chapter itself it has one storyline, or one for each size.</summary>
    Line Chapter(string campaign, Line source)
    {
        var number = source.Value.Split('.')[1];
        var turn = source["turn"];
        var chapter = new Line(source, "Chapter").With("ID", turn == null ? number : $"{{everweek {turn}}}")
            .With("Title", source.Need("title")).With("Description", source["about"] ?? source["title"]).With("Image", "Chapter" + source.Value.Replace('.', '-'))
            .With("DaysAvailable", source["days"]);
        if (turn != null)
            chapter.With("EventStartDate", "01/05/2001 12:00").With("EventEndDate", "01/12/2001 11:00").With("LimitedTimeStorylineWinLimitAllTime", 6);

        var sizes = source.All("sizes").ToList();
        for (var size = 0; size < sizes.Count; size++)
        {
            var row = sizes[size];
            var first = row["First"] is { } box ? boxes.Records.Find(record => record["ID"] == box) ?? throw new ContentException(row, $"there is no box {box}") : null;
            Line story = new(source, "storyline", $"{source.Value}.{size + 1}");
            story.With("title", source["title"]).With("about", source["about"]).With("wins", "2").With("rating", row.Need("Rating")).With("energy", row.Need("Energy"))
                .With("needs", source["needs"]).With("again", row.Need("Again"));
            if (first != null) story.With(sources.Page("economy/prizes.txt").Concat(sources.Page("economy/boxes.txt")).First(block => block.Value == row["First"]).Children.Where(line => line.Key is "gives" or "one"));
            else story.With("gives", $"{row.Need("Copies")} copies {source.Need("guest")}").With("gives", "25 xp");
            story.With(source.Children.Where(line => line.Key is "them" or "before" or "after"));
            Storyline(campaign, chapter, story, [], size);
        }
        if (sizes.Count == 0 && source["them"] != null)
        {
            Line story = new(source, "storyline", source.Value + ".1");
            Storyline(campaign, chapter, story.With("wins", "All").With(source.Children), []);
        }
        return chapter;
    }

    void Storyline(string campaign, Line chapter, Line source, List<Line> matches, int size = 0)
    {
        if (matches.Count == 0) matches = Outline(source);
        var rating = Number(source, "rating");
        var title = source.Need("title");
        var belt = source["belt"];
        var defends = source["defence"] == "yes";
        var index = chapter.All("StorylineReference").Count();

        var storyline = new Line(source, "Storyline").With("ID", source.Value)
            .With(new Line(source, "StorylineConfig").With("TitleText", title).With("IntroText", source["about"] ?? title)
                .With("WinsRequiredForCompletion", source["wins"] is "all" or null ? "All" : source["wins"]).With("MinimumLevel", campaign == "6" ? chapter["ID"] : "1")
                .With("LockoutWrestlersAfterUse", source["roster"] != null).With("RestrictionsDisplayText", Restriction(source["needs"]))
                .With("SuccessfulStorylineCompletionWinsChampionship", belt != null && !defends).With("IsDefendingChampionship", defends).With("Championship", belt ?? "None"));
        for (var match = 0; match < matches.Count; match++)
            storyline.With(Segment("StorylineSegment", source, matches[match], rating * (1 + .06f * match + (match == matches.Count - 1 ? .04f : 0)), match == matches.Count - 1));
        if (source["lost"] is { } guard)
            storyline.With(Segment("RegainSegment", source, new Line(source.Find("lost")!, "match").With("them", guard), rating, true));
        Storylines.Add(storyline);

        chapter.With(new Line(source, "StorylineReference").With("ID", source.Value).With("StorylineRosterID", source["roster"])
            .With("QuickSimType", campaign == "6" ? "NeverAvailable" : "AvailableAfterEnoughWinsToPassStoryline")
            .With("ClubEventPoints", campaign is "4" or "5" ? 10 * (size + 1) : null));

        var id = $"STORY{source.Value}";
        Rewards.Add(new Line(source, "StorylineRewardData").With("CampaignID", campaign).With("ChapterID", chapter["ID"]).With("StorylineIndex", index)
            .With("EnergyCost", Number(source, "energy")).With(boxes.Box(source, "FirstTimeRewardBox", id, title, null)).With("ReplayRewardBoxID", source.Need("again")));
    }

    /// <summary>Matches from the opponents alone: the first one is greeted, the last one has the last word.</summary>
    static List<Line> Outline(Line source)
    {
        List<Line> matches = [.. source.All("them").Select(them => new Line(them, "match").With("them", them.Value))];
        if (matches.Count == 0) throw new ContentException(source, "has no matches");
        matches[0].With(source.All("before"));
        matches[^1].With(source.All("after"));
        if (source["you"] is { } you) matches.ForEach(match => match.With("you", you));
        return matches;
    }

    Line Segment(string element, Line storyline, Line match, float rating, bool isLast)
    {
        var them = match.Need("them").Split(' ');
        var you = match.All("you").Select(line => line.Value).ToList();
        while (you.Count < them.Length) you.Add("choose");
        var women = them.Count(id => Find(match, id).IsWoman);
        if (women != 0 && women != them.Length) throw new ContentException(match, "women fight women, men fight men");

        var info = new Line(match, "MatchInfo").With("Type", them.Length == 1 ? "Singles" : "TagTeam").With("Gender", women > 0 ? "Female" : "Male")
            .With("RestrictionID", storyline["needs"] ?? "None");
        foreach (var corner in you) info.With(Corner(match, corner, rating));
        foreach (var id in them) info.With(Fighter(match, "OpponentWrestler", id, rating));

        var lent = you.Where(corner => corner.StartsWith("lend ", StringComparison.Ordinal)).Select(corner => corner[5..]).ToList();
        var after = match.All("after").ToList();
        return new Line(match, element)
            .With(match.All("before").Select(line => Talk(line, "StorylineScreen_PreMatch", lent, them, false))).With(info)
            .With(after.Select(line => Talk(line, "StorylineScreen_PostMatch", lent, them, line == after[^1] && !isLast)));
    }

    Line Corner(Line match, string corner, float rating) => corner.Split(' ') switch
    {
        ["choose"] => new Line(match, "UserWrestler").With("Type", "Select"),
        ["champion"] => new Line(match, "UserWrestler").With("Type", "Champion"),
        ["lend", var id] => Fighter(match, "UserWrestler", id, rating * 1.4f),
        ["same", var number] => new Line(match, "UserWrestler").With("Type", "PreviousSelection")
            .With("SegmentIndex", int.Parse(number, CultureInfo.InvariantCulture) - 1).With("WrestlerToUseIndex", 0),
        _ => throw new ContentException(match, $"\"{corner}\" is no corner"),
    };

    Line Fighter(Line match, string element, string id, float rating) =>
        new Line(match, element).With("Type", "Franchise").With("WrestlerID", Find(match, id).Id)
            .With("DesiredStars", Math.Clamp(1 + (int)(rating / 130), 1, 7)).With("OverallRating", (int)MathF.Round(rating));

    /// <summary>One line of talk: 1 from the player's corner, 2 from the other, 3 with the score, 0 from outside.</summary>
    Line Talk(Line line, string element, List<string> lent, string[] them, bool score)
    {
        var bar = line.Value.IndexOf(" | ", StringComparison.Ordinal);
        if (bar < 0) throw new ContentException(line, "needs a speaker, a bar and the words");
        var speaker = line.Value[..bar].Split(' ')[0];
        return new Line(line, element).With("TypeID", score ? 3 : lent.Contains(speaker) ? 1 : them.Contains(speaker) ? 2 : 0)
            .With(new Line(line, "ActorInfo").With("ID", Find(line, speaker).Id).With("Text", line.Value[(bar + 3)..]));
    }

    string? Restriction(string? id) =>
        id == null ? null : sources.Page("stories/restrictions.txt")[0].Children.Find(rule => rule["ID"] == id)?["DisplayName"];

    Superstar Find(Line line, string id) =>
        superstars.Find(star => star.Id == id) ?? throw new ContentException(line, $"there is no superstar {id}");

    static float Number(Line line, string key) => float.Parse(line.Need(key), CultureInfo.InvariantCulture);
}
