/*
 * Builds a button for each offered sort type and reports the one pressed. The owner passes the
 * keys and the current one, and hears of a choice through SelectDecide. LabelOf also serves the
 * list, which shows its order by the same text.
 */
namespace Quillmoor.Screens;

/// <summary>The sort menu of a monster list. Its owner says which keys it offers.</summary>
public partial class MonsterBoxSortContext : Context
{
    public Action<SortType>? SelectDecide;

    /// <summary>
    /// If the current key isn't among those offered, no button is marked.
    /// </summary>
    public MonsterBoxSortContext(IEnumerable<SortType> offered, SortType current) =>
        Keys.AddRange(offered.Select(key => new SortKeyContext { SortType = key, Text = LabelOf(key), IsCurrent = key == current }));

    [PropertyName] public partial Collection<SortKeyContext> Keys { get; }

    /// <summary>
    /// A key without an arm here throws, so a new order needs one both here and in
    /// MonsterBoxSortComparer.
    /// </summary>
    public static string LabelOf(SortType key) => Texts.Get(key switch
    {
        SortType.Get => "SORT_NEW",
        SortType.BP => "SORT_BP_DESCEND",
        SortType.Level => "SORT_LEVEL_DESCEND",
        SortType.Name => "SORT_NAME",
        SortType.Element => "SORT_ELEMENT",
        SortType.Rarity => "SORT_RARITY_DESCEND",
        SortType.HP => "SORT_HP",
        SortType.Attack => "SORT_ATTACK",
        SortType.Defense => "SORT_DEFENSE",
        SortType.MagicAttack => "SORT_MAGIC_ATTACK",
        SortType.MagicDefense => "SORT_MAGIC_DEFENSE",
        SortType.Speed => "SORT_SPEED",
        SortType.Recommend => "SORT_RECOMMEND",
        SortType.SameElement => "SORT_SAME_ELEMENT",
        _ => throw new ArgumentOutOfRangeException(nameof(key), key, "Owned monsters have no such order."),
    });

    [EventMethod]
    void SelectKey(SortKeyContext chosen)
    {
        foreach (var key in Keys) key.IsCurrent = key == chosen;
        // The menu is closed before the owner is told, so the owner's handler runs with the menu
        // already dismissed.
        Close();
        SelectDecide?.Invoke(chosen.SortType);
    }

    /// <summary>
    /// SelectDecide isn't called, so the owner keeps its order.
    /// </summary>
    [EventMethod("SelectBack")] void OnSelectBack() => Close();
}

/// <summary>The sort menu of the party editor's list: all keys that need no target monster.</summary>
public sealed class QuestMonsterBoxSortContext(SortType current) : MonsterBoxSortContext(Offered, current)
{
    /// <summary>
    /// Depends on how the enum is numbered: values above Speed are left out, and each one up to
    /// Speed needs a label in LabelOf. MonsterListContext also checks the remembered order against
    /// this list.
    /// </summary>
    public static IEnumerable<SortType> Offered => Enum.GetValues<SortType>().Where(key => key <= SortType.Speed);
}

/// <summary>One button of the sort menu.</summary>
public sealed partial class SortKeyContext : Context
{
    [PropertyName] public partial string Text { get; set; } = "";
    [PropertyName] public partial bool IsCurrent { get; set; }

    public SortType SortType { get; init; }
}
