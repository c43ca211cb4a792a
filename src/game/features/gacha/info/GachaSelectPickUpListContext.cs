namespace Quillmoor.Screens;

/// <summary>The monsters that can be wished for, each a tap away from its details.</summary>
public sealed partial class GachaSelectPickUpListContext : Context
{
    readonly Action<int> openDetail;

    public GachaSelectPickUpListContext(GachaModel gacha, Action<int> openDetail)
    {
        this.openDetail = openDetail;
        Monsters.AddRange(gacha.wishList.Select(wish => new GachaSelectPickUpMonsterContentContext(wish.monsterId)));
    }

    [PropertyName] public partial Collection<GachaSelectPickUpMonsterContentContext> Monsters { get; }

    [EventMethod] void SelectMonster(GachaSelectPickUpMonsterContentContext cell) => openDetail(cell.MonsterId);
    [EventMethod] void SelectBack() => Close();
}

/// <summary>One monster that can be wished for.</summary>
public class GachaSelectPickUpMonsterContentContext(int monsterId) : GachaPrizeContext(OneMonster(monsterId))
{
    public int MonsterId { get; } = monsterId;
}
