/*
 * Joins one shared battle context to one hud and builds the parts that work on them. Player
 * empties the context's result queue, writes its rows to Log and shows them through Controller and
 * Cutins, while Pacing waits on the hud's taps. Clear empties this state in place, so the same
 * parts can serve another battle.
 */
namespace Quillmoor.Screens;

/// <summary>A battle's rules joined to its screen: the half that battles against waves and duels have in common.</summary>
public abstract class BattleScreen : IDisposable
{
    readonly BattleHudContext hud;

    /// <param name="hud">Its view must stand already.</param>
    /// <param name="scene">Where the banners open.</param>
    protected BattleScreen(BattleHudContext hud, SceneObject scene, PlaybackOptions options)
    {
        var holder = hud.Field.GetHolder();
        this.hud = hud;
        Scene = scene;
        Logic = new BattleLogic(Context);
        Log = new BattleLog(hud.LogContents);
        Controller = new BattleVisualController(Context, holder);
        // The option is tested first: where taps don't end cut-ins, the tap isn't used up and can
        // still end the next pause.
        Cutins = new Cutins(holder.CutinAnchor, () => options.TapEndsCutin && hud.TakeClick());
        Player = new ResultPlayer(Context, Controller, Cutins, Log, options);
        Spawner = new Spawner(Context, Controller, Log);
        Pacing = new BattlePacing(hud);
        Ending = new BattleEnding(scene, Controller, hud);
        hud.PlateAt = Controller.Context.PlateAt;
    }

    public BattleContext Context { get; } = BattleContext.Create();
    public BattleLogic Logic { get; }
    public BattleLog Log { get; }
    public BattleVisualController Controller { get; }
    public Cutins Cutins { get; }
    public ResultPlayer Player { get; }
    public Spawner Spawner { get; }
    public BattlePacing Pacing { get; }
    public BattleEnding Ending { get; }

    protected SceneObject Scene { get; }

    /// <summary>
    /// With a limit of 20 and a TeamTurn of 3 it shows 17. The hud keeps that number until the next
    /// call.
    /// </summary>
    public void ShowRemainingTurns() => hud.RemainingTurn = hud.LimitTurn - Context.TeamTurn;

    public void Dispose() => Spawner.Dispose();

    /// <summary>An empty field, log and replay, whatever was fought here before.</summary>
    protected void Clear(int turnLimit)
    {
        Controller.RemoveAllMonster();
        Ending.Reset();
        Log.Clear();
        // Only after the log is cleared: this rewinds the row pool, and rows still on screen would
        // be overwritten by new ones.
        BattleLogUtility.Init();
        ReplayController.Init();

        Context.Reset(BattleSide.Player);
        Context.Reset(BattleSide.Enemy);
        Context.ResetAllPartyCharacter();
        Context.ResultQueue.Clear();
        Context.Restart(Rulebook.FromTables());
        Context.LimitTeamTurn = turnLimit;

        hud.LimitTurn = turnLimit;
        hud.ShowTapButton = false;
        // A tap left over would end the first pause at once.
        hud.IsClick = false;
        ShowRemainingTurns();
    }
}
