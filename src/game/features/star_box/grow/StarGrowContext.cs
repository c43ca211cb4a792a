using static Quillmoor.Api.Caches;
using static Quillmoor.Protocol.SortType;

namespace Quillmoor.Screens;

/// <summary>Choosing what a star is to be fed: monsters of its own line on one tab, stars of its own kind on the other.</summary>
public sealed class StarGrowContext : GrowContext
{
    readonly UserStarModel userStar;

    /// <param name="host">Runs the list's routines.</param>
    /// <param name="star">Which is to grow.</param>
    public StarGrowContext(Component host, StarFacts star) : base(host, star, KinOf(star), TwinsOf(star))
    {
        userStar = star.UserStar;
        ShowTarget();
    }

    public ulong[] MaterialMonsterIds => [.. Selection.OfType<MonsterFacts>().Select(monster => monster.Id)];

    public ulong[] MaterialStarIds => [.. Selection.OfType<StarFacts>().Select(star => star.Id)];

    protected override int TargetLevel => userStar.level;

    public override void Renew()
    {
        ShowTarget();
        base.Renew();
    }

    protected override bool IsFilledBy(Meal meal) => LevelAfter(meal) is var (after, cap) && after.Level >= cap;

    protected override void UpdateAfterData(Meal meal)
    {
        var kind = userStar.Kind;
        var (after, cap) = LevelAfter(meal);
        Level.Forecast(after, cap);
        Stats.Forecast(StatSet.Of(kind, after.Level), kind.GetBpByLevel(after.Level));
        LimitOver.ShowCount(meal.LimitOverCount);
    }

    (LevelProgress After, int Cap) LevelAfter(Meal meal)
    {
        var kind = userStar.Kind;
        int cap = kind.GetMaxLevel(meal.LimitOverCount);
        var now = new LevelProgress(userStar.level, userStar.exp);
        return (now.Gain(meal.Exp, cap, level => Master.GetStarLevel(kind.growType, level)), cap);
    }

    protected override PartyMarks NewPartyMarks() => new() { PrefersPvp = false, PrefersLowestNumber = !IsOnSecondTab };

    void ShowTarget()
    {
        Introduce(userStar.Kind);
        Level.Show(userStar);
        Stats.Show(userStar);
        LimitOver.Show(userStar.Kind, userStar.limitOverMonsterCount);
        TotalCounts = User.GetUserStars().Count(other => other.deleteFlag == 0 && AreTwins(other, userStar));
        IsExistSameMonsterContent = TotalCounts > 0;
    }

    static MaterialTab KinOf(StarFacts star) => new(
        StarTexts.MonstersTab,
        Orders("StarBoxMaterialSortType", "StarBoxMaterialSortReverse"),
        new MonsterSource { TargetMonsterId = star.Species.id, SameMonster = ESameMonsterFlag.Same },
        IsOfKin: true);

    static MaterialTab TwinsOf(StarFacts star) => new(
        StarTexts.StarsTab,
        Orders("StarBoxSameMaterialSortType", "StarBoxSameMaterialSortReverse"),
        new StarSource(other => AreTwins(other.UserStar, star.UserStar)),
        IsOfKin: true);

    static bool AreTwins(UserStarModel one, UserStarModel other) =>
        one.id != other.id && one.starEvolutionMonsterId == other.starEvolutionMonsterId;

    static SortMenu Orders(string preference, string reverse) =>
        new([Get, BP, SortType.Level, Speed, Attack, Defense, MagicAttack, MagicDefense, HP], preference, reverse) { IsPickList = true };
}
