using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>One of the two lists of materials.</summary>
/// <param name="IsOfKin">It holds only the target's own kind. Such a list has no filter and no search, and bulk choices of its own.</param>
public sealed record MaterialTab([TextKey] string TextKey, SortMenu Sorting, IListSource<OwnedFacts> Source, bool IsOfKin);

/// <summary>
/// The page on which the player chooses what a monster or a star is to be fed. It knows who can still be of use; a subclass says who
/// grows, and shows what the choice would make of them.
/// </summary>
public abstract partial class GrowContext : PortraitContext
{
    const int MostNamedInVain = 1;

    [EventMethod("SelectGrowDecide")] public Action? OnSelectGrowDecideEvent;
    [EventMethod("SelectBack")] public Action? OnSelectBackEvent;

    /// <summary>The player has locked or unlocked a material.</summary>
    public Action? LockChanged;

    readonly OwnedFacts target;
    readonly MaterialChoice choice;
    readonly MaterialTab[] tabs;

    /// <param name="host">Runs the list's routines.</param>
    /// <param name="target">Who is to grow.</param>
    /// <param name="first">The tab that the page opens on.</param>
    /// <param name="second">Offered while <see cref="IsExistSameMonsterContent"/>.</param>
    protected GrowContext(Component host, OwnedFacts target, MaterialTab first, MaterialTab second)
    {
        this.target = target;
        choice = new(target);
        tabs = [first, second];
        FirstTabText = Texts.Get(first.TextKey);
        SecondTabText = Texts.Get(second.TextKey);
        List = new(host, first.Sorting, first.Source, (material, sortType) => new(material, sortType))
        {
            SelectCell = OnSelectMaterial,
            HoldCell = OnShowMaterialDetails,
            PageShown = MarkCells,
        };
    }

    [PropertyName] public partial LocalListContext<OwnedFacts, MonsterMaterialContext> List { get; set; }
    [PropertyName] public partial string FirstTabText { get; set; }
    [PropertyName] public partial string SecondTabText { get; set; }
    [PropertyName] public partial bool IsExistSameMonsterContent { get; set; }

    /// <summary>How many the second tab holds, the target not counted.</summary>
    [PropertyName] public partial int TotalCounts { get; set; }

    [PropertyName] public partial bool IsOnSecondTab { get; set; }
    [PropertyName] public partial bool IsActiveSameMonsterTab { get; set; }

    // The target as the choice would leave it.
    [PropertyName] public partial LevelContext Level { get; set; } = new MonsterGrowExpContext();
    [PropertyName] public partial StatsContext Stats { get; set; } = new();
    [PropertyName] public partial LimitOverContext LimitOver { get; set; } = new();

    [PropertyName] public partial int SelectedCounts { get; set; }
    [PropertyName] public partial int GainedExp { get; set; }

    /// <summary>Somebody is chosen, and nobody in vain.</summary>
    [PropertyName] public partial bool CanGrow { get; set; }

    /// <summary>Until then: what to do, or why nobody here can be chosen.</summary>
    [PropertyName] public partial string Hint { get; set; } = "";

    /// <summary>After that: why a tap has changed nothing.</summary>
    [PropertyName] public partial ToastContext Toast { get; set; } = new();

    /// <summary>The price in gold; it shows where there is one.</summary>
    [PropertyName] public partial int Cost { get; set; }
    [PropertyName] public partial int Gold { get; set; }
    [PropertyName] public partial bool IsShortOfGold { get; set; }

    /// <summary>The last question before the latest meal.</summary>
    public GrowQuestionContext? Question { get; private set; }

    /// <summary>In the order of choosing.</summary>
    public IReadOnlyList<OwnedFacts> Selection => choice.Materials;

    /// <summary>As it is now, not as it might become. One without a skill level counts as at its highest.</summary>
    protected virtual bool IsSkillLevelMax => true;

    /// <summary>As it is now. <see cref="Level"/> shows what the meal would make of it.</summary>
    protected abstract int TargetLevel { get; }

    bool IsFullyGrown => Level.IsLevelMax && LimitOver.IsLimitOverMax && IsSkillLevelMax;

    /// <summary>
    /// Up to its cap, the target learns from anybody, and then only from its kin. Whoever could be chosen may be too much by now: the kin
    /// that was to lift the cap has been taken back, or the target has grown on another device. They may stand on the tab or the page that
    /// doesn't show.
    /// </summary>
    List<MonsterModel> ChosenInVain
    {
        get
        {
            var meal = choice.Meal;
            return [.. choice.Surplus(exp => IsFilledBy(meal with { Exp = exp })).Select(material => material.Species)];
        }
    }

    bool IsNobodySpare => List.Cells.Count > 0 && List.Cells.All(cell => cell.IsBlocked);

    string HintKey => this switch
    {
        { IsFullyGrown: true } => "GROW_HINT_FULLY_GROWN",
        { Level.IsLevelMax: true, target.Owned.isToken: true } => "GROW_HINT_TOKEN_AT_CAP",
        { Level.IsLevelMax: true } => "GROW_HINT_AT_CAP",
        _ when IsNobodySpare => "GROW_HINT_NOBODY_SPARE",
        { IsStar: true, IsOnSecondTab: true } => "GROW_HINT_CHOOSE_STAR",
        _ => "GROW_HINT_CHOOSE",
    };

    /// <summary>The target's glad hop at one more material.</summary>
    [ViewEvent] public partial void Hop();

    /// <summary>Draws the eye to the hint, which may have said why all along.</summary>
    [ViewEvent] public partial void Refuse();

    public override void Open()
    {
        UpdateForecast();
        ShowTab(tabs[0]);
        base.Open();
    }

    public virtual void Renew()
    {
        choice.Renew();
        UpdateForecast();
        if (IsOnSecondTab && !IsExistSameMonsterContent) ShowTab(tabs[0]);
        else List.Reload();
    }

    public ulong[] GetSelectedUserMonsterIds() => [.. Selection.Select(material => material.Owned.id)];

    public GrowQuestionContext NewQuestion() => Question = new GrowQuestionContext(Selection)
    {
        Growth = () => target.GrowthCode + Selection.Sum(material => material.WorthCode),
    };

    [UnusedByGame] public int[] GetSelectedMonsterIds() => [.. Selection.Select(material => material.Species.id)];

    /// <summary>Whether the meal brings the target to its level cap.</summary>
    protected abstract bool IsFilledBy(Meal meal);

    /// <summary>Fills <see cref="Level"/>, <see cref="Stats"/> and <see cref="LimitOver"/> with what the meal would bring.</summary>
    protected abstract void UpdateAfterData(Meal meal);

    protected virtual PartyMarks NewPartyMarks() => new();

    void ShowTab(MaterialTab tab)
    {
        IsOnSecondTab = tab == tabs[1];
        IsActiveSameMonsterTab = tab.IsOfKin;
        List.CanFilter = !tab.IsOfKin;
        List.CanSearch = !tab.IsOfKin;
        List.Sorting = tab.Sorting;
        List.Source = tab.Source;
        List.Load();
    }

    void MarkCells()
    {
        var marks = NewPartyMarks();
        foreach (var cell in List.Cells)
        {
            marks.Mark(cell);
            cell.IsTarget = cell.UserMonsterId == target.Owned.id;
            cell.IsSameMonsterId = choice.IsKin(cell.MonsterId);
            cell.IsExpUp = cell.Monster.elementType == target.Species.elementType;
        }

        ModifyInvalidCondition();
    }

    void ModifyInvalidCondition()
    {
        foreach (var cell in List.Cells)
        {
            cell.IsSelected = choice.Contains(cell.UserMonsterId);
            cell.IsAvailable = cell.IsSelected || !cell.IsBlocked && (cell.IsSameMonsterId || !Level.IsLevelMax);
        }

        // An empty list needs no hint, unless it is empty because the target can't grow any further.
        Hint = List.Cells.Count == 0 && !Level.IsLevelMax ? ""
            : ChosenInVain is { Count: > 0 } vain ? Texts.Format("GROW_HINT_IN_VAIN", MonsterNames.List(vain, MostNamedInVain))
            : Texts.Get(HintKey);
        ShowBulkChoice(BulkChoice.None);
    }

    void UpdateForecast()
    {
        var meal = choice.Meal;
        SelectedCounts = Selection.Count;
        UpdateAfterData(meal);
        CanGrow = SelectedCounts > 0 && !IsAnyInVain(meal);
        GainedExp = TargetLevel < Level.MaxLevel ? meal.Exp : 0;
        Gold = User.User.gold;
        IsShortOfGold = Cost > Gold;
        ModifyInvalidCondition();
    }

    bool IsAnyInVain(Meal meal) => ChosenInVain.Count > 0
        || TargetLevel >= Level.MaxLevel && IsSkillLevelMax && meal.LimitOverCount == target.Owned.limitOverMonsterCount;

    void OnSelectMaterial(MonsterMaterialContext cell)
    {
        if (cell.IsSelected) Deselect(cell);
        else if (cell.IsTarget) return;
        else if (cell.IsBlocked) Explain("GROW_HINT_NOBODY_SPARE");
        else if (cell.IsInvalid || IsFullyGrown) Hub.OpenErrorDialog(new() { text = Texts.Get(MonsterTexts.EnoughMaterials) });
        else
        {
            Select(cell);
            Hop();
        }
    }

    // The choice takes the hint's line.
    void Explain([TextKey] string key)
    {
        if (CanGrow)
        {
            Toast.Say(key);
            return;
        }

        Hint = Texts.Get(key);
        Refuse();
    }

    void Select(MonsterMaterialContext cell)
    {
        choice.Add(cell.Facts);
        UpdateForecast();
    }

    void Deselect(params IEnumerable<MonsterMaterialContext> cells)
    {
        choice.Remove(cells.Select(cell => cell.UserMonsterId));
        UpdateForecast();
    }

    void OnShowMaterialDetails(MonsterMaterialContext cell)
    {
        Log.Info($"OnShowMaterialDetails {cell.Name}");
        if (cell.IsStar) return;
        this.OpenOver(new MonsterBoxMonsterMaterialDetailsContext(cell.UserMonster, showLock: true)
        {
            Lock = { Changed = _ => LockChanged.SafeInvoke() },
            SelectClose = () => OnCloseMaterialDetails(cell),
        });
    }

    void OnCloseMaterialDetails(MonsterMaterialContext cell)
    {
        if (cell.Facts.IsLock) Deselect(cell);
        MarkCells();
    }

    [EventMethod("SelectOtherMonsterTab")] void OnSelectOtherMonsterTab() => ShowTab(tabs[0]);
    [EventMethod("SelectSameMonsterTab")] void OnSelectSameMonsterTab() => ShowTab(tabs[1]);
}

/// <summary>The level gauge of the pages about growing.</summary>
public sealed class MonsterGrowExpContext : LevelContext;
