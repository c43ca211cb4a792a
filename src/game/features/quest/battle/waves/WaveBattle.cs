/*
 * Builds the parts of a battle around one shared BattleContext and offers the steps from which a
 * scene puts it together. Begin has to come first: it stores the run, clears what the last battle
 * left and prepares the replay. It leaves both sides empty, so the party is brought in separately
 * through Muster.CreateMyParty. StartWave then adds the enemies of the run's current wave, and
 * MarchOn removes them and moves the land along.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>A party against a quest's waves: rules, screen, and all that joins them. A scene's states say what comes when.</summary>
public sealed class WaveBattle : IDisposable
{
    const float MarchSeconds = 1, BackLayerWay = 400, FrontLayerWay = 600;

    /// <summary>
    /// Null until Begin; the Run property throws before that instead of handing out null.
    /// </summary>
    QuestRun? run;

    /// <param name="hud">Its view must stand already.</param>
    public WaveBattle(IngameWaveContext hud)
    {
        var holder = hud.Field.GetHolder();
        Hud = hud;
        Logic = new BattleLogic(Context);
        Log = new BattleLog(hud.LogContents);
        Controller = new BattleVisualController(Context, holder);
        Cutins = new Cutins(holder.CutinAnchor, hud.TakeClick);
        // The condition is a function and not a fixed value, so a guide that appears or ends after
        // the battle has been built still counts.
        Player = new ResultPlayer(Context, Controller, Cutins, Log)
        {
            ShowsEveryCutin = () => IBattleGuide.Current is { ShowsSkill: true },
        };
        Switches = new BattleSwitches(hud, Context);
        Muster = new Muster(Context, Controller, hud);
    }

    /// <summary>
    /// Set before the constructor's body runs, which hands this one object to the parts.
    /// </summary>
    public BattleContext Context { get; } = BattleContext.Create();
    public BattleLogic Logic { get; }
    public IngameWaveContext Hud { get; }
    public BattleLog Log { get; }
    public BattleVisualController Controller { get; }
    public Cutins Cutins { get; }
    public ResultPlayer Player { get; }
    public BattleSwitches Switches { get; }
    public Muster Muster { get; }

    public QuestRun Run => run ?? throw new InvalidOperationException("The battle has not begun.");

    /// <summary>An empty field in the quest's land, whatever was fought here before.</summary>
    public void Begin(QuestRun next)
    {
        run = next;
        Controller.RemoveAllMonster();
        Log.Clear();
        // Clears the player's side too, so a party mustered before Begin would be lost.
        Context.Reset(BattleSide.Player);
        Context.Reset(BattleSide.Enemy);
        Context.Restart();
        Context.LimitTeamTurn = run.Quest.limitTurnCount;
        Hud.Show(run);
        Switches.Load();

        ReplayController.Init();
        ReplayController.Recorder.SetAttackUser($"{User.User.id}", User.User.name);
        ReplayController.Recorder.SetDefenseUser($"{run.Quest.id}", run.Quest.nameJP);
    }

    public IEnumerator StartWave()
    {
        var (wave, number) = (Run.Wave, Run.WaveNumber);
        Hud.WaveCurrent = number;
        Log.BeginWave($"Wave{number} {Texts.Get("INGAME_LOG1")}");
        // The enemies stand and their skills are loaded before the cut-in begins. Skipping leaves
        // out the cut-in alone.
        yield return Muster.UpdateWaveinfo(wave);
        if (!ResultPlayer.IsSkipping) yield return Cutins.CreateWaveCutin(KindOf(wave), $"Wave{number}");
    }

    /// <summary>The party hops along, and the land passes by.</summary>
    public IEnumerator MarchOn()
    {
        // Has to come before Hop, which moves all living views, so that only the party marches.
        Muster.DismissEnemies();
        Hop(MarchSeconds);
        var (land, stage) = (Hud.Field, Controller.Context.Holder.MonsterAndBGAnchor);
        var (back, front) = (land.FieldPositionBack, land.FieldPositionFront);
        // Not waited for: both layers take MarchSeconds, so waiting for the front one is enough.
        // The front moves 600 against 400 for the back, which gives the land depth.
        Tween.Float(stage, back, back - BackLayerWay, MarchSeconds, position => land.FieldPositionBack = position);
        yield return Tween.Float(stage, front, front - FrontLayerWay, MarchSeconds, position => land.FieldPositionFront = position);
    }

    /// <summary>All who stand hop on the spot, each a little differently.</summary>
    public void Hop(float seconds)
    {
        foreach (var view in Controller.Context.MonsterViews.Where(view => !view.Context.IsDead))
            view.Object.Jump(Chance.Looks.Range(15f, 25f), Chance.Looks.Range(3, 5), seconds);
    }

    public void Dispose() => Muster.Dispose();

    /// <summary>
    /// Rare goes before boss: a rare wave that also has the boss flag gets the rare cut-in.
    /// </summary>
    static WaveType KindOf(WaveInfoModel wave) =>
        wave.questWave.waveType == (int)QuestWaveType.Rare ? WaveType.Rare : wave.bossWaveFlag ? WaveType.Boss : WaveType.Normal;
}
