namespace Quillmoor.Screens;

/// <summary>A monster that an offer would take, with the limit breaks that make it count more than once.</summary>
public sealed partial class ExchangeMaterialSelectContentContext : MonsterCellContext
{
    public ExchangeMaterialSelectContentContext(MonsterFacts monster, SortType sortType) : base(monster, sortType)
    {
        LimitOver.Show(Monster, UserMonster.limitOverMonsterCount);
        Copies = MaterialSelection.CopiesOf(UserMonster);
    }

    [PropertyName] public partial LimitOverContext LimitOver { get; set; } = new();
    [PropertyName] public partial int Copies { get; set; }

    /// <summary>It is never given away, whatever else is chosen.</summary>
    public bool IsBlocked => IsInAnyParty || UserMonster.isLock;
}
