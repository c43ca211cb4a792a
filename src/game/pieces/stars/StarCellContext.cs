namespace Quillmoor.Screens;

/// <summary>A star in a list, with the cast time that decides who can carry it.</summary>
public abstract partial class StarCellContext : MonsterCellContext
{
    protected StarCellContext(StarFacts star, SortType sortType) : base(star, sortType)
    {
        Star = star;
        IsNamed = true;
        IsNew = star.IsNew;
        EquipCastTime = star.Star.GetEquipCastTime();
    }

    public StarFacts Star { get; }
    public ulong UserStarId => Star.Id;
    public int StarEvolutionMonsterId => Star.KindId;

    [PropertyName] public partial int EquipCastTime { get; set; }
}
