namespace Quillmoor.Screens;

enum MonsterBoxStateType
{
    Init, List, Detail, Lock,
    Grow, GrowPerformance, Result, SkillResult, LimitOverResult, ChangeNatureResult,
    KizunaLog,
    Evolution, EvolutionResult, StarEvolution, StarEvolutionResult,
}

abstract class MonsterBoxState(MonsterBoxStateManager owner) : StateBase<MonsterBoxStateManager>(owner);

/// <summary>The monster box's states, and what they share.</summary>
sealed class MonsterBoxStateManager(SceneBase scene, SceneType fromSceneType)
    : StateManager<MonsterBoxStateManager, MonsterBoxStateType>(scene)
{
    public SceneType FromSceneType => fromSceneType;

    /// <summary>The monster that was chosen in the list. It is the cache's own row, so it follows every answer of the server.</summary>
    public UserMonsterModel Selected { get; set; } = new();

    /// <summary>Its page, which stays open under the bond log, the evolution's windows and the result of an item.</summary>
    public MonsterDetailContext? MonsterDetailContext { get; set; }

    /// <summary>The latest choice of materials.</summary>
    public MonsterGrowContext? MonsterGrowContext { get; set; }

    /// <summary>The stage that a feeding and the results share.</summary>
    public MonsterGrowPerformanceContext? MonsterGrowPerformanceContext { get; private set; }

    /// <summary>What has just been used on the selected monster. The item's result begins with it.</summary>
    public ItemGift? Gift { get; set; }

    /// <summary>Something has changed that decides what the list holds, or how it marks it.</summary>
    public bool ShouldUpdateList { get; set; }

    public static void ShowTitle()
    {
        Hub.Header.ShowTitle(Texts.Get("MONSTERBOX_TITLE"), "monsterbox");
        Hub.CloseMenu();
    }

    /// <summary>Puts the selected monster on that stage, unless it stands there already.</summary>
    public MonsterGrowPerformanceContext OpenGrowStage()
    {
        if (MonsterGrowPerformanceContext is { IsOnScreen: true } open) return open;
        MonsterGrowPerformanceContext = new();
        MonsterGrowPerformanceContext.Introduce(Selected);
        return Scene.Object.OpenWindow(MonsterGrowPerformanceContext);
    }

    /// <summary>Lets one see the monster get its gift, if there is one.</summary>
    public IEnumerator HandOver(MonsterGrowPerformanceContext stage)
    {
        if (Gift is not { } gift) yield break;
        Gift = null;
        yield return stage.Give(gift);
    }

    public void CloseDetail()
    {
        if (MonsterDetailContext is { IsOnScreen: true } page) page.Close();
    }

    protected override void Create()
    {
        Register(MonsterBoxStateType.Init, new MonsterBoxStateInit(this));
        Register(MonsterBoxStateType.List, new MonsterBoxStateList(this));
        Register(MonsterBoxStateType.Detail, new MonsterBoxStateDetail(this));
        Register(MonsterBoxStateType.Lock, new MonsterBoxStateLock(this));
        Register(MonsterBoxStateType.Grow, new MonsterBoxStateGrow(this));
        Register(MonsterBoxStateType.GrowPerformance, new MonsterBoxStateGrowPerformance(this));
        Register(MonsterBoxStateType.Result, new MonsterBoxStateResult(this));
        Register(MonsterBoxStateType.SkillResult, new MonsterBoxStateSkillResult(this));
        Register(MonsterBoxStateType.LimitOverResult, new MonsterBoxStateLimitOverResult(this));
        Register(MonsterBoxStateType.ChangeNatureResult, new MonsterBoxStateLChangeNatureResult(this));
        Register(MonsterBoxStateType.KizunaLog, new MonsterBoxStateKizunaLog(this));
        Register(MonsterBoxStateType.Evolution, new MonsterBoxStateEvolution(this));
        Register(MonsterBoxStateType.EvolutionResult, new MonsterBoxStateEvolutionResult(this));
        Register(MonsterBoxStateType.StarEvolution, new MonsterBoxStateStarEvolution(this));
        Register(MonsterBoxStateType.StarEvolutionResult, new MonsterBoxStateStarEvolutionResult(this));
    }
}
