using static Quillmoor.Api.Caches;

namespace Quillmoor.Protocol;

/// <summary>What a row can tell only with the help of other rows, which are looked up in the caches.</summary>
public static class RowLookups
{
    extension(MonsterModel monster)
    {
        /// <summary>A rule that allows no step stands in for one that is missing.</summary>
        public LimitOverModel LimitOverRule => Master.GetLimitOver(monster.limitOverId) ?? new();

        public int GetMaxLevel(int limitOverMonsterCount) =>
            Master.GetMonsterGrowInfo(monster.rarity)?.GetMaxLevel(monster, limitOverMonsterCount) ?? 0;

        /// <summary>
        /// What a star must have to fit: counted at the highest skill level, so that it still does after the monster has trained.
        /// </summary>
        public int GetStarCastTime() =>
            Master.GetSkill(monster.activeSkillId1)?.CastTimeAt(Master.GetMaxSkillLevel(monster.skillLevelGroupId)) ?? 0;

        /// <summary>Whether the star could be given to it now. One that it had before it evolved may fit no more.</summary>
        public bool CanTake(StarModel star) => monster.GetStarCastTime() is not 0 and var time && time == star.GetEquipCastTime();
    }

    extension(UserMonsterModel monster)
    {
        /// <summary>An empty row stands in for one that is missing.</summary>
        public MonsterModel Species => Master.GetMonster(monster.monsterId) ?? new();

        public MonsterNatureModel Nature => Master.GetMonsterNature(monster.nature) ?? MonsterNatureModel.Neutral();
        public int MaxLevel => monster.Species.GetMaxLevel(monster.limitOverMonsterCount);

        /// <summary>It has grown enough, and the items are there. Limited forms don't count: only the server knows whether any are left.</summary>
        public bool CanEvolve => monster.IsReadyFor(form => form.limitCount == 0);

        /// <summary>The same for a limited form, as long as any are left.</summary>
        public bool CanTakeLimitedForm => monster.IsReadyFor(form => form.limitCount > 0);

        bool IsReadyFor(Predicate<EvolutionModel> suits) => monster.IsIssued() && Master.GetEvolutions(monster.monsterId).Exists(form =>
            suits(form) && form.IsInDuration() && form.IsGrownEnough(monster, monster.Species.LimitOverRule, monster.MaxLevel) &&
            Master.GetEvolutionMaterials(form.id).TrueForAll(need => User.GetUserEvolutionItemAmount(need.evolutionItemId) >= need.amount));
    }

    extension(StarModel star)
    {
        /// <summary>The monster that it is made from.</summary>
        public MonsterModel Species => Master.GetMonster(star.beforeMonsterId) ?? new();

        public ElementType GetElementType() => Master.GetMonster(star.beforeMonsterId)?.elementType ?? ElementType.None;

        public int GetEquipCastTime() => Master.GetSkill(star.skillId)?.castTime ?? 0;

        public int GetMaxLevel(int limitOverMonsterCount) =>
            star.GetMaxLevel(Master.GetLimitOverOfMonster(star.beforeMonsterId), limitOverMonsterCount);

        [UnusedByGame]
        public int GetNextMaxLevel(int limitOverMonsterCount) =>
            star.GetNextMaxLevel(Master.GetLimitOverOfMonster(star.beforeMonsterId), limitOverMonsterCount);
    }

    extension(UserStarModel star)
    {
        public StarModel Kind => Master.GetStar(star.starEvolutionMonsterId) ?? new();

        public int GetMaxLevel() => Master.GetStar(star.starEvolutionMonsterId)?.GetMaxLevel(star.limitOverMonsterCount) ?? 0;

        public int GetSkillId() => Master.GetStar(star.starEvolutionMonsterId)?.GetSkillIdAtCap(star.GetMaxLevel()) ?? 0;
    }

    public static int GetMaxLevel(this MonsterGrowInfoModel growth, MonsterModel monster, int limitOverMonsterCount) =>
        growth.GetMaxLevel(monster.LimitOverRule, limitOverMonsterCount);

    /// <summary>One line for the log.</summary>
    [UnusedByGame]
    public static string Describe(this UserMonsterModel owned)
    {
        var species = Master.GetMonster(owned.monsterId);
        return $"id: {owned.id} monsterId: {owned.monsterId} elementType: {species?.elementType:D}level: {owned.level} "
            + $"bp: {owned.bp} rarity: {species?.rarity} name: {species?.name} ";
    }

    public static List<int> GetQuestIdList(this DungeonModel dungeon) => [.. NumberList.Parse(dungeon.questIds)];

    /// <summary>Drops the stars of slots whose monster has changed. A party that was never saved goes as it is.</summary>
    public static void Check(this MonsterPartySaveRequest request)
    {
        if (User.GetUserMonsterPartyByTypeAndPartyNumber(request.partyType, request.partyNumber) is { } saved)
            request.Check(saved);
    }
}
