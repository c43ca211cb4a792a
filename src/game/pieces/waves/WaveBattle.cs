using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>
/// A party against a quest's waves. Its five routines, from <see cref="Brief"/> to <see cref="EndWave"/>, are the whole work of a
/// scene's states before the result; a kind of battle says only what it does differently.
/// </summary>
public abstract class WaveBattle : BattleScreen
{
    const float BattleSpeed = 2, ArrivalSeconds = 1.1f;
    const float MarchSeconds = 1, BackLayerWay = 400, FrontLayerWay = 600;

    /// <summary>Real time. A boss has left its band then, and lands on the field as the band closes; as soon as it stands, it calls.</summary>
    const float SecondsOnBand = 1.36f, SecondsBeforeCall = 0.35f;

    readonly WaveSpawner sides;
    QuestAttempt? attempt;

    /// <inheritdoc cref="BattleScreen(BattleHudContext, SceneObject, PlaybackOptions)"/>
    protected WaveBattle(WaveHudContext hud, SceneObject scene, PlaybackOptions options) : base(hud, scene, options)
    {
        Hud = hud;
        Switches = new BattleSwitches(hud, Context);
        sides = new WaveSpawner(this);
    }

    public WaveHudContext Hud { get; }
    public BattleSwitches Switches { get; }
    public IngameBriefingContext Briefing { get; } = new();
    public PlayerBeforeBattle Before { get; } = new();
    public QuestAttempt Attempt => attempt ?? throw new InvalidOperationException("The battle has not begun.");

    /// <summary>The last wave has been won, or any wave lost.</summary>
    public bool IsDecided { get; private set; }

    /// <summary>Null unless a newcomer is led through this battle.</summary>
    public virtual IBattleGuide? Guide => null;

    protected virtual bool HasChallengeBosses => false;

    /// <summary>Clears the field for the quest that was started last. Without one it sends the player home, and returns false.</summary>
    public bool TryBegin()
    {
        Hub.CloseMenu();
        Hub.Header.Close();
        attempt = QuestAttempt.FromCaches();
        if (attempt is null)
        {
            Engine.Log.Error($"Quest {Quest.SelectedQuestId} can't be fought: its row, its party or its waves are missing.");
            Hub.BackToHome();
            return false;
        }

        IsDecided = false;
        Before.RememberUser();
        Before.RememberParty(attempt.Party);
        Clear(attempt.Quest.limitTurnCount);
        Hud.Show(attempt);
        Log.Open(attempt.Quest.GetName());
        Switches.Load();
        ReplayController.Recorder.SetAttackUser($"{User.User.id}", User.User.name);
        ReplayController.Recorder.SetDefenseUser($"{attempt.Quest.id}", attempt.Quest.nameJP);
        return true;
    }

    /// <summary>Fetches the player's book, and uncovers the field.</summary>
    public IEnumerator Brief()
    {
        yield return Before.FetchBook();
        Scene.OpenWindow(Briefing);
        yield return SceneLoader.AwaitPage();
        yield return Hub.FadeController.FadeIn();
    }

    /// <summary>Starts the music, and brings the player's party onto the field.</summary>
    public IEnumerator SetUp()
    {
        SoundManager.Instance.PlayBGM(QuestLands.TuneOf(Attempt.Quest), fadeoutDuration: 0.5f, fadeinDuration: 0);
        if (Guide is { } guide)
        {
            Switches.RestoreDefaults();
            guide.BattleBegins();
        }

        Time.Scale = BattleSpeed;
        yield return sides.CreateMyParty(Attempt.Party);
        Briefing.Close();
        if (!ResultPlayer.IsSkipping) yield return new WaitForSeconds(ArrivalSeconds);
    }

    /// <summary>Brings the enemies of the next wave onto the field, and announces them.</summary>
    public IEnumerator StartWave()
    {
        int number = Attempt.WaveNumber;
        Hud.WaveCurrent = number;
        Log.BeginWave($"Wave{number} {Texts.Get(BattleTexts.WaveBegins)}");
        yield return sides.UpdateWaveinfo(Attempt.Wave, HasChallengeBosses);
        if (ResultPlayer.IsSkipping) yield break;

        // Every quest ends with a boss wave. The boss's tune is for those at the end of a dungeon.
        if (Attempt.Wave.bossWaveFlag && Master.EndsDungeon(Attempt.Quest))
            SoundManager.Instance.PlayBGM(BGMType.Boss, fadeoutDuration: 0.5f, fadeinDuration: 0);
        var boss = Controller.Context.MonsterViews.FirstOrDefault(view => view.Context.IsBoss);
        var entrance = boss is null ? null : Announce(boss);
        yield return Cutins.CreateWaveCutin(KindOf(Attempt.Wave), $"Wave{number}", boss?.Context.AssetPath ?? "");
        // Whoever has skipped the band finds the boss at its place.
        entrance?.Kill();
        boss?.SetAnnounced(false);
        yield return new WaitWhile(() => boss is { IsLanding: true } && !ResultPlayer.IsSkipping);
    }

    /// <summary>Fights the wave to its end without asking the player. Each step takes a frame at least, also when skipped.</summary>
    public IEnumerator FightWave()
    {
        foreach (var step in new WaveLoop(this, confirmation: null).Steps())
        {
            yield return step;
            yield return null;
        }
    }

    /// <summary>Says how the wave has ended. Then the party marches on, or the battle <see cref="IsDecided"/>.</summary>
    public IEnumerator EndWave()
    {
        IsDecided = !Logic.IsWin() || Attempt.IsLastWave;
        yield return AnnounceEnd();
        Attempt.Progress.ProceedBattleEnd();
        using (new ConnectingScope()) yield return new WaitForSeconds(Hub.GetWaveWaitTime());

        if (IsDecided) ReplayController.Save();
        else yield return MarchOn();
    }

    /// <summary>The log's last row for a wave, its sound and its banner.</summary>
    protected abstract IEnumerator AnnounceEnd();

    /// <summary>The party hops along, and the land passes by.</summary>
    IEnumerator MarchOn()
    {
        sides.DismissEnemies();
        Controller.Hop(BattleSide.Player, MarchSeconds, times: 3);
        var land = Hud.Field;
        var stage = Controller.Context.Holder.MonsterAndBGAnchor;
        float back = land.FieldPositionBack;
        float front = land.FieldPositionFront;
        Tween.Float(stage, back, back - BackLayerWay, MarchSeconds, position => land.FieldPositionBack = position).Eased(Ease.InOutSine);
        yield return Tween.Float(stage, front, front - FrontLayerWay, MarchSeconds, position => land.FieldPositionFront = position)
            .Eased(Ease.InOutSine);
        Controller.SetGlad(BattleSide.Player, false);
    }

    Tween Announce(MonsterView boss)
    {
        BossLanding.Prepare();
        boss.SetAnnounced(true);
        return Tween.DelayedCall(boss.Object, SecondsOnBand, () =>
        {
            boss.SetAnnounced(false);
            Context.GetCharacter(boss.Context.BattleId)?.MonsterModel.Call(SecondsBeforeCall);
        }).Unscaled();
    }

    static WaveType KindOf(WaveInfoModel wave) =>
        wave.questWave.waveType == QuestWaveType.Rare ? WaveType.Rare : wave.bossWaveFlag ? WaveType.Boss : WaveType.Normal;
}
