namespace Korvanta.Modes.Story.Campaigns;

/// <summary>One match of a storyline: how it ended, or that it is next.</summary>
public sealed class SegmentListItem : Component
{
    public Node? _PreviouslyPlayedSegment, _PassedSegment, _CurrentSegment, _LockedSegment, _FailedSegment, _ChampionshipBadge;

    public void Set(SecureString? progress, bool isCurrentSegment, bool isLastSegment, bool isChampionShip, bool isDefending, bool isReplayingWonStoryline)
    {
        _ChampionshipBadge.SafeSetActive(isLastSegment && isChampionShip || isDefending);
        var shown = isCurrentSegment ? _CurrentSegment : (string?)progress switch
        {
            "LOST" => _FailedSegment,
            "WON" or "WON_PERFECT" => _PassedSegment,
            _ when isReplayingWonStoryline => _PreviouslyPlayedSegment,
            "INCOMPLETE" => _LockedSegment,
            _ => null,
        };
        foreach (var marker in new[] { _PreviouslyPlayedSegment, _PassedSegment, _CurrentSegment, _LockedSegment, _FailedSegment })
            marker.SafeSetActive(ReferenceEquals(marker, shown));
    }

    /// <summary>Few markers need only the middle of their strip.</summary>
    public static void Fit(Node? strip, int segments)
    {
        if (strip == null) return;
        var free = segments < 5 ? 0.3f : segments < 9 ? 0.15f : 0.05f;
        var box = strip.Need<Box>();
        (box.AnchorMin, box.AnchorMax, box.Pivot) = (new(free, 0), new(1 - free, 1), Vector2.Half);
    }
}
