namespace Korvanta.Match.Hud.Dialogs;

/// <summary>Who meets whom, and for what.</summary>
public sealed class DialogWrestlerIntro : MatchPoster
{
    public Versus _Ground = null!;
    public BilledStar _UserContent = null!, _OpponentContent = null!;
    public BilledStar[] _UserTagTeamContent = [], _OpponentTagTeamContent = [];

    public void Setup(GameData activeGame, Action? onDismiss)
    {
        var bill = Begin(activeGame, onDismiss);
        var isTagTeam = activeGame.IsThisATagTeamMatch();
        AppManager.Instance.GameSoundManager.PlayUIMatchIntro();
        (_Ground.Left, _Ground.Right) = (BrandOf(activeGame, isUsers: true), BrandOf(activeGame, isUsers: false));
        Fill(isTagTeam ? _UserTagTeamContent : [_UserContent], bill, isUsers: true, bill.IsChampionBefore);
        Fill(isTagTeam ? _OpponentTagTeamContent : [_OpponentContent], bill, isUsers: false, bill.IsChampionBefore);
    }

    public override void OnDismiss()
    {
        if (AppManager.Instance.ActiveGame is { Matchup: not MatchType.Tutorial } game)
            AppManager.Instance.MatchAudioManager?.AnnouncerPreMatchIntro(game.Matchup, game, game.IsTitleMatch, MatchAudioManager.fAnnouncerMediumDelay);
        IGHUD.Instance.SafeSetActive(true);
        base.OnDismiss();
    }
}
