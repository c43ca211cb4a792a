using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>An owned star with all that the tables say about it.</summary>
public sealed class StarFacts : OwnedFacts
{
    /// <param name="userStar">The star.</param>
    /// <param name="owner">The record of the monster that it was made from.</param>
    public StarFacts(UserStarModel userStar, UserMonsterModel owner)
        : this(userStar, owner, Master.GetStar(userStar.starEvolutionMonsterId) ?? new()) { }

    StarFacts(UserStarModel userStar, UserMonsterModel owner, StarModel star)
        : base(owner, Master.GetMonster(star.beforeMonsterId) ?? new(), star.GetName(), EffectsOf(userStar.GetSkillId()))
    {
        UserStar = userStar;
        Star = star;

        // Of the skill that it was born with, also when a limit break has given it another.
        CastTime = Master.GetSkill(star.skillId)?.castTime;
    }

    public UserStarModel UserStar { get; }
    public StarModel Star { get; }

    /// <summary>A star doesn't attack: it passes whichever kind is asked for.</summary>
    public override CommonAttackType AttackType => 0;

    public override ulong Id => UserStar.id;
    public override int KindId => UserStar.starEvolutionMonsterId;
    public override bool IsOwned => User.GetUserStar(Id) is { deleteFlag: 0 };
    public override string AssetName => Star.iconAssetName;
    public override string FigurePath => "stars/" + AssetName;
    public override int Level => UserStar.level;
    public override int BP => UserStar.bp;
    public override long GrowthCode => UserStar.GrowthCode;
    public override long WorthCode => UserStar.WorthCode;
    public override bool IsNew => UserStar.isNew;

    public override (int Value, float NatureFactor, int Individual) Stat(SortType key) => (Buff(key), 0, 0);

    public override OwnedFacts Renewed() => new StarFacts(UserStar, Owned);

    int Buff(SortType key) => key switch
    {
        SortType.HP => UserStar.hpBuff,
        SortType.Attack => UserStar.attackBuff,
        SortType.Defense => UserStar.defenseBuff,
        SortType.MagicAttack => UserStar.magicAttackBuff,
        SortType.MagicDefense => UserStar.magicDefenseBuff,
        SortType.Speed => UserStar.speedBuff,
        _ => 0,
    };
}
