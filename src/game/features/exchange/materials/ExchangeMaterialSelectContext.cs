namespace Quillmoor.Screens;

/// <summary>The page on which the player chooses the monsters to give. The choice lasts across pages, orders and filters.</summary>
public sealed partial class ExchangeMaterialSelectContext : Context
{
    const string SortPreference = "ExchangeSortType";
    const int SlotsInUpperRow = 6;

    [EventMethod("SelectExchange")] public Action? OnSelectExchange;
    [EventMethod("SelectBack")] public Action? OnSelectBackEvent;

    /// <param name="host">Runs the list's routines.</param>
    /// <param name="offer">One that takes monsters.</param>
    public ExchangeMaterialSelectContext(Component host, ExchangeContentContext offer)
    {
        Offer = offer;
        Selection = new(offer.Demands);
        NeedMonsters = [.. Selection.Slots.Select(_ => new ExchangeMaterialContentContext())];
        NeedMonstersUpper.AddRange(NeedMonsters.Take(SlotsInUpperRow));
        NeedMonstersLower.AddRange(NeedMonsters.Skip(SlotsInUpperRow));
        HasLowerRow = NeedMonstersLower.Count > 0;

        var sorting = new SortMenu(MonsterSortData.All, SortPreference);
        if (!Preferences.HasKey(SortPreference)) sorting.Remember(sorting.Default);

        // A strict offer takes only the first species of each material, however many it names.
        var named = Caches.Exchange.GetExchangeMaterialMonsterList(offer.ExchangeId);
        var candidates = new MonsterSource { MonsterIds = named.FindAll(id => offer.Demands.Any(demand => demand.Takes(id))) };
        List = new(host, sorting, candidates, (monster, sortType) => new(monster, sortType))
        {
            CanSearch = false,
            ControlHeader = true,
            SelectCell = OnSelectMaterial,
            HoldCell = OnShowMaterialDetails,
            PageShown = ShowSelection,
        };
        ShowOtherMaterials();
    }

    public MaterialSelection Selection { get; }
    public IReadOnlyList<ExchangeMaterialContentContext> NeedMonsters { get; }

    [PropertyName] public partial ExchangeContentContext Offer { get; set; }
    [PropertyName] public partial LocalListContext<MonsterFacts, ExchangeMaterialSelectContentContext> List { get; set; }
    [PropertyName] public partial Collection<ExchangeMaterialContentContext> NeedMonstersUpper { get; }
    [PropertyName] public partial Collection<ExchangeMaterialContentContext> NeedMonstersLower { get; }
    [PropertyName] public partial bool HasLowerRow { get; set; }
    [PropertyName] public partial int SelectedCounts { get; set; }
    [PropertyName] public partial bool CanExchange { get; set; }

    /// <summary>The names of those whose faces wait in the empty slots.</summary>
    [PropertyName] public partial string WantedNames { get; set; } = "";

    /// <summary>What else the offer takes, or what to do here.</summary>
    [PropertyName] public partial string Heading { get; set; } = "";
    [PropertyName] public partial bool IsShortOfItems { get; set; }

    /// <summary>Why a tap has chosen nobody.</summary>
    [PropertyName] public partial ToastContext Toast { get; set; } = new();

    /// <summary>Another device may have changed the box: whoever is gone, locked or of no use as they are now is no choice any more.</summary>
    public void Renew()
    {
        var left = Selection.Chosen
            .Where(monster => !monster.isLock && Caches.User.HasInBox(monster.id) && PartyMarks.NamePartiesOf(monster) == "")
            .ToArray();
        Selection.Clear();
        foreach (var monster in left) Selection.Add(monster);
        ShowOtherMaterials();
        List.Reload();
    }

    void ShowOtherMaterials()
    {
        ExchangeItemConfirmContentContext[] others =
        [
            .. from material in Offer.ExchangeInfo.exchangeMaterial
               where material.Kind != GameObjectType.Monster
               select new ExchangeItemConfirmContentContext(material),
        ];
        IsShortOfItems = Array.Exists(others, item => item.IsShortage);
        string names = string.Join(Texts.Get("LIST_SEPARATOR"), others.Select(item => $"{item.Name} {item.Amount}"));
        Heading = names == "" ? Texts.Get("EXCHANGE_CHOOSE") : Texts.Format("EXCHANGE_ALSO", names);
    }

    void ShowSelection()
    {
        var wanted = new Queue<int>(Selection.Wanted);
        foreach (var (slot, monster) in NeedMonsters.Zip(Selection.Slots)) slot.Place(monster, monster is null ? wanted.Dequeue() : 0);
        WantedNames = string.Join(
            Texts.Get("LIST_SEPARATOR"),
            Selection.Wanted.Distinct().Select(Caches.Master.GetMonster).OfType<MonsterModel>().Select(species => species.GetName()));
        SelectedCounts = Selection.Chosen.Count;
        CanExchange = Selection.IsComplete;

        var marks = new PartyMarks { PrefersPvp = false };
        foreach (var cell in List.Cells)
        {
            marks.Mark(cell);
            ModifyInvalidCondition(cell);
        }
    }

    void ModifyInvalidCondition(ExchangeMaterialSelectContentContext cell)
    {
        cell.IsSelected = Selection.Has(cell.UserMonster);
        cell.IsAvailable = cell.IsSelected || !cell.IsBlocked && Selection.Wants(cell.UserMonster);
    }

    void OnSelectMaterial(ExchangeMaterialSelectContentContext cell)
    {
        if (cell.IsSelected) Selection.Remove(cell.UserMonster);
        else if (cell.IsAvailable) Selection.Add(cell.UserMonster);
        else Toast.Say(cell.IsBlocked ? "EXCHANGE_NOT_SPARE" : "EXCHANGE_ENOUGH");
        ShowSelection();
    }

    void OnShowMaterialDetails(ExchangeMaterialSelectContentContext cell)
    {
        Hub.Header.Close();
        this.OpenOver(new MonsterBoxMonsterMaterialDetailsContext(cell.UserMonster, showLock: true)
        {
            SelectClose = () => OnCloseMaterialDetails(cell),
        });
    }

    void OnCloseMaterialDetails(ExchangeMaterialSelectContentContext cell)
    {
        if (cell.UserMonster.isLock) Selection.Remove(cell.UserMonster);
        ShowSelection();
        Hub.Header.Open();
    }

    [EventMethod("SelectCancelAll")]
    void OnSelectCancelAll()
    {
        Selection.Clear();
        ShowSelection();
    }
}
