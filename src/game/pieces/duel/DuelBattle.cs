using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>
/// Shows a <see cref="Battle.Duel"/>. The event arena uses this class as it is; <see cref="PvpBattle"/> adds the choice of parties
/// and their banners.
/// </summary>
public class DuelBattle : BattleScreen, IDuelScreen
{
    const float ArrivalSeconds = 1.1f;

    const string StartLine = "BATTLE START", EndLine = "BATTLE END";

    readonly DuelHudContext hud;
    Duel? duel;

    /// <inheritdoc cref="BattleScreen(BattleHudContext, SceneObject, PlaybackOptions)"/>
    public DuelBattle(DuelHudContext hud, SceneObject scene) : base(hud, scene, PlaybackOptions.Duel)
    {
        this.hud = hud;
        Player.ChangeParty = ChangeParty;
        Ending.Clear.IsDuel = true;
    }

    public PlayerBeforeBattle Before { get; } = new();
    public PvpStartContext StartContext { get; } = new();
    public Duel Duel => duel ?? throw new InvalidOperationException("The duel has not begun.");

    public virtual bool IsAutoMode => false;

    /// <summary>Starts the music and the replay, and makes the units. The player's own plate is left to the caller.</summary>
    /// <param name="land">The name of a land that has a battlefield.</param>
    public void Begin(PvpUserParty mine, PvpUserParty opponent, int maxTurn, string land, DuelTerms? terms = null)
    {
        SoundManager.Instance.PlayBGM(BGMType.PvP, fadeoutDuration: 0.5f, fadeinDuration: 0);
        Hub.IngameEffectSkip = false;
        Clear(maxTurn);
        Log.Announce(StartLine);
        duel = new Duel(Logic, mine, opponent, terms);

        hud.Field.BackgroundImage = $"{land}_back";
        hud.Field.ForegroundImage = $"{land}_front";
        hud.OpponentPlayer.Introduce(opponent, Pvp.GetOpponentPlayerRate(), Pvp.GetOpponentPlayerCrownColor());

        var replay = ReplayController.Recorder;
        replay.SetAttackUser($"{User.User.id}", mine.Name, Pvp.GetPlayerRate(), Pvp.GetPlayerCrownColor());
        replay.SetDefenseUser(Pvp.GetMatchingUserId(), opponent.Name, Pvp.GetOpponentPlayerRate(), Pvp.GetOpponentPlayerCrownColor());
        replay.SetAttackParty(mine);
        replay.SetDefenseParty(opponent);
    }

    /// <summary>Plays the whole battle, from the opening banner to saving the replay.</summary>
    public IEnumerator Fight()
    {
        Pvp.SetIsPvpBattle(true);
        try
        {
            BeginTeamTurn();
            yield return PerformanceStart();
            yield return Duel.Fight(this);
            ShowRemainingTurns();
            Log.Announce(EndLine);
            ReplayController.Save();

            // Until now the player could turn the speed. The result covers that switch.
            hud.SelectSkip = null;
            Time.Scale = 1;
        }
        finally
        {
            Pvp.SetIsPvpBattle(false);
        }
    }

    /// <summary>Celebrates a win as quests do, unless the game plays itself: then, as after a defeat, the outcome is only heard.</summary>
    public IEnumerator Conclude()
    {
        bool isWatched = ShellServices.AutoPlay is not { IsPlaying: true };
        // Both last parties can fall at once, and others of the player's still win.
        if (Duel.IsWin && isWatched && Controller.Standing(BattleSide.Player).Any()) yield return Ending.ShowClear();
        else SoundManager.Instance.PlaySE(Duel.IsWin ? SEType.Clear : SEType.LoseFailure);
    }

    public virtual int? TakeChosenParty() => null;

    public void BeginTeamTurn() => ReplayController.Recorder.NextTurn();

    public void PassOverNextPause() => Pacing.PassOverNextPause();

    public IEnumerator Play(bool isStartSkill = false)
    {
        bool bringsParty = Context.ResultQueue.Any(result => result is PartyChangeResult);
        hud.IsPartyLeaving = Context.ResultQueue.Any(result => result is PartyChangeResult { BattleSide: BattleSide.Player });
        yield return Player.PerformEffectResultQueue(isStartSkill);
        UpdateStatus();

        // Nobody is struck before it has reached its place.
        if (bringsParty) yield return new WaitForSeconds(ArrivalSeconds);
        if (!hud.GoesOnByItself) yield return Pacing.WaitForPerformance();
    }

    public IEnumerator ShowPartyBeaten(BattleSide loser)
    {
        var winners = loser == BattleSide.Player ? BattleSide.Enemy : BattleSide.Player;
        var winner = hud.PlateOf(winners);
        winner.WinCount = Duel.SideOf(loser).BeatenPartyCount;
        hud.PlateOf(loser).ShowLeaves(Duel.SideOf(loser));
        bool isAllDead = Duel.SideOf(loser).IsAllDead();
        Controller.SetGlad(winners, true);
        if (PerformanceProgress(winner, isAllDead) is { } announcement) yield return announcement;
        if (!isAllDead) Controller.SetGlad(winners, false);
    }

    protected virtual IEnumerator PerformanceStart()
    {
        SoundManager.Instance.PlaySE(SEType.WaveStart);
        StartContext.Introduce(hud);
        return ShowBanner(StartContext, PvpStartContext.Seconds);
    }

    /// <summary>Between the leaving of one of the player's parties and the arrival of the next. Null shows nothing.</summary>
    protected virtual IEnumerator? PerformanceSwitch(PvpBattleParty previous, PvpBattleParty next) => null;

    /// <summary>After a party has been beaten. Null shows nothing.</summary>
    /// <param name="isAllDead">It was the last of its side.</param>
    protected virtual IEnumerator? PerformanceProgress(PvpPlayerContext winner, bool isAllDead) => null;

    /// <summary>After every batch of results.</summary>
    protected virtual void UpdateStatus() => Controller.UpdateStatus();

    /// <param name="seconds">Of the game, so a higher speed shortens them.</param>
    protected IEnumerator ShowBanner(Context banner, float seconds)
    {
        Scene.OpenWindow(banner);
        yield return new WaitForSeconds(seconds);
        banner.Close();
    }

    IEnumerator ChangeParty(PartyChangeResult change)
    {
        var side = change.BattleSide;
        bool isOurs = side == BattleSide.Player;
        if (change.IsOutputLog)
            Log.AnnounceApart(Texts.Format(isOurs ? DuelTexts.OurPartyEnters : DuelTexts.TheirPartyEnters, change.ChangePartyNumber));

        var previous = Duel.PartyOf(side);
        yield return Spawner.Withdraw(side);
        Duel.ChangeParty(change);
        var next = Duel.PartyOf(side);
        if (isOurs && PerformanceSwitch(previous, next) is { } announcement) yield return announcement;

        var formation = Duel.SideOf(side).FormationOf(next);
        int power = Spawner.Show(side, formation.formationId, formation.level, hidesCharge: !isOurs);
        yield return Spawner.Introduce(side);

        var plate = hud.PlateOf(side);
        plate.PartyNumber = next.PartyNumber;
        plate.BP = power;
        plate.ShowLeaves(Duel.SideOf(side));
    }
}
