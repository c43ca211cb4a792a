namespace Quillmoor.Screens;

/// <summary>The list of a party editor: the box, and a closer look at whoever is pressed for long.</summary>
public sealed class MonsterListContext : LocalListContext<MonsterFacts, QuestMonsterBoxListContentContext>
{
    public MonsterListContext(
        Component host, SortMenu sorting, MonsterSource source,
        Func<MonsterFacts, SortType, QuestMonsterBoxListContentContext>? makeCell = null)
        : base(host, sorting, source, makeCell ?? ((monster, sortType) => new(monster, sortType))) =>
        HoldCell = cell => QuestPartyEditMonsterDetailContext.Show(cell.UserMonster, this);

    /// <summary>Shows the whole box by battle power. The player's own order stays remembered.</summary>
    public void UpdateForRecommend(Action onShown)
    {
        SortKey = SortType.BP;
        IsReverse = false;
        FilteredName = "";
        Filter = new();
        Load(onShown);
    }

    protected override MonsterBoxSortContext NewSortDialog() => new QuestMonsterBoxSortContext();
}

/// <summary>The sort menu of a party editor.</summary>
public sealed class QuestMonsterBoxSortContext : MonsterBoxSortContext;
