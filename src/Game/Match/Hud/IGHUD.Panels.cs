namespace Korvanta.Match.Hud;

// Who is shown where, and what a hit does to the panels.
public sealed partial class IGHUD
{
    /// <summary>Seconds from the contact to its number.</summary>
    const float DamageDelay = 0.2f;

    /// <summary>First whoever is in the ring, then his partner.</summary>
    public FighterPanel[] _UserWreslters = [], _OpponentWreslters = [];
    public DamageNumber _UserDamageRow = null!, _OpponentDamageRow = null!;
    public Label? _UserGainedEnergyText;

    public enum eSpriteResultType { COMBO, FINISHER, SIGNATURE, COUNTERED }

    public void SetupAllWrestlers()
    {
        ShowTeam(isUsers: true);
        ShowTeam(isUsers: false);
    }

    public void UpdateUIBecauseOfTag() => ShowTeam(GameSim.isUserFlag);

    public void UpdateWrestlerHealth(GameWrestler gameWrestler) => PanelOf(gameWrestler)?.ShowHealth();

    public void UpdateAllWrestlersHealth()
    {
        foreach (var panel in _UserWreslters.Concat(_OpponentWreslters)) panel.ShowHealth();
    }

    /// <summary>Called at every contact; a move is shown at its first one.</summary>
    public void DisplaySpritesNearHealthMeterAtTimeOfContactIfAppropriate()
    {
        if (_ActiveGame is not { moveInProgressInfo: { bHUDInfoTriggeredForThisMoveAlready: false } move } game) return;
        move.bHUDInfoTriggeredForThisMoveAlready = true;
        var (isUserHit, damage) = (move.bUserIsTakingTheDamage, move.iVisualDamageToShowFromMove);
        var (before, after, energy) = isUserHit
            ? (move.iHealthBarAmountBeforeMove, move.iHealthBarAmountAfterMove, 0)
            : (move.iOpponentHealthBarAmountBeforeMove, move.iOpponentHealthBarAmountAfterMove, move.iEnergyGainForUserToShowFromMove);
        var victim = game.Active(isUserHit);
        After(DamageDelay, () =>
        {
            ShowDamage(game, isUserHit, damage, energy);
            EnableGlowEffectInHealthBar(victim, FighterPanel.ShareOf(after), FighterPanel.ShareOf(before));
        });
        if (ResultOf(move) is { } result) DisplaySprite(result);
    }

    public void EnableGlowEffectInHealthBar(GameWrestler wrestler, float healthShare, float damageShare) => PanelOf(wrestler)?.Hurt(healthShare, damageShare);
    public void EnableHealGlowEffectInHealthBar(GameWrestler wrestler, float healthShare, float healShare) => PanelOf(wrestler)?.Heal(healthShare, healShare);

    static eSpriteResultType? ResultOf(MoveInProgressInfo move) => move switch
    {
        { bMoveSucceeded: false } => eSpriteResultType.COUNTERED,
        { bUserAttacking: true, iStage: 4 } => eSpriteResultType.FINISHER,
        { bUserAttacking: true, iStage: >= 1 and <= 3 } => eSpriteResultType.SIGNATURE,
        _ => null,
    };

    void ShowDamage(GameData game, bool isUserHit, int damage, int energy)
    {
        (isUserHit ? _OpponentDamageRow : _UserDamageRow).SafeSetActive(false);
        (isUserHit ? _UserDamageRow : _OpponentDamageRow).Show(damage, game.bTapResultedInMaxDamage);
        if (!game.bTapResultedInMaxDamage && game.bTapResultedInLimitedDamage) ShowMoveInformationText(Tevlin.Localization.GetString("DAMAGE LIMITED"), true);

        _UserGainedEnergyText.SafeSetActive(false);
        if (!game.bDisplayEnergyGain || energy <= 0) return;
        _UserGainedEnergyText.SafeSetText(Tevlin.Localization.GetStringFormat("+{0} Energy", energy));
        _UserGainedEnergyText.SafeSetActive(true);
    }

    void ShowTeam(bool isUsers)
    {
        if (_ActiveGame is not { } game) return;
        var (team, panels) = (game.TeamOf(isUsers), isUsers ? _UserWreslters : _OpponentWreslters);
        panels[0].Show(team.ActivePlayer);
        panels[1].Show(game.IsThisATagTeamMatch() ? team.InactivePlayerInTagTeamMatch : null);
    }

    FighterPanel? PanelOf(GameWrestler wrestler) => _UserWreslters.Concat(_OpponentWreslters).FirstOrDefault(panel => panel.Wrestler == wrestler);
}
