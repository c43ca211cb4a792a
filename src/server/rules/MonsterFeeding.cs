namespace Quillmoor.Server;

/// <summary>Feeding monsters to a monster or a star.</summary>
sealed class MonsterFeeding(Player player)
{
    const int GreatSuccessPercent = 10;

    MonsterTables Tables => player.Content.Monsters;

    public MonsterGrowMonsterResponse Grow(UserMonsterModel target, ulong[] materialIds)
    {
        if (!MonsterBox.IsResident(target)) throw Refusal.Invalid("Only a monster in the box is fed.");
        if (materialIds.Length == 0) throw Refusal.Invalid("A feeding needs a material.");

        var species = Tables.Species[target.monsterId];
        var rule = Tables.LimitOverOf(species.id);
        var kin = Tables.Kin(species.id);
        var materials = player.Box.FreeToGo(materialIds, target);
        var meal = Feeding.Sum(
            species.elementType, target.limitOverMonsterCount, rule,
            materials.Select(one => MaterialOf(one, kin.Contains(one.monsterId), one.totalExp)));
        bool isForSkillAlone = target.level >= player.Growth.CapOf(target) && meal.LimitOverCount == target.limitOverMonsterCount;
        if (isForSkillAlone && (meal.SkillTries == 0 || NextSkillLevel(target) is null))
            throw Refusal.Notify(RefusalCode.MaterialsWouldBeWasted, "The materials would change nothing.");

        // All are paid for before the draw. Else, whoever has gold for one could ask again and again until one is enough.
        var info = Tables.GrowInfos[species.rarity];
        player.Belongings.Take(new Reward(GameObjectType.Gold, 0, Feeding.GetGold(info, materials.Count)));

        // The limit break comes first: the experience counts under the new cap.
        var success = DrawSuccess();
        player.Missions.CountLimitOver(rule, target.limitOverMonsterCount, meal.LimitOverCount);
        target.limitOverMonsterCount = meal.LimitOverCount;
        player.Growth.Gain(target, Feeding.GetExp(meal, success));
        int[] tries = [.. TrySkillLevels(target, meal.SkillTries).Cast<int>()];

        // Nobody knows before how many tries it takes. Whoever was not needed stays, and their price is given back.
        var eaten = isForSkillAlone ? materials.Where(one => kin.Contains(one.monsterId)).Take(tries.Length).ToList() : materials;
        eaten.ForEach(player.Monsters.Remove);
        player.Belongings.Give(new Reward(GameObjectType.Gold, 0, Feeding.GetGold(info, materials.Count - eaten.Count)));
        player.Missions.Count(MissionActionType.GrowMonster, eaten.Count);

        var user = player.User();
        return new()
        {
            userMonster = target,
            gold = user.gold,
            successType = success,
            user = user,
            skillLevelSuccess = tries,
            sparedUserMonsterIds = [.. materials.Except(eaten).Select(one => one.id)],
        };
    }

    /// <param name="monster">For a star, the one that it was made from.</param>
    /// <param name="isKin">Whether it is of the eater's group.</param>
    /// <param name="totalExp">The monster's, or its star's.</param>
    public FeedingMaterial MaterialOf(UserMonsterModel monster, bool isKin, int totalExp)
    {
        var species = Tables.Species[monster.monsterId];
        return new(species.elementType, totalExp, Tables.GrowInfos[species.rarity], isKin, monster.limitOverMonsterCount);
    }

    public MonsterGrowSuccessType DrawSuccess() =>
        player.Chance.Next(100) < GreatSuccessPercent ? MonsterGrowSuccessType.GreatSuccess : MonsterGrowSuccessType.Success;

    /// <summary>Each try has the chance of the level that is next by then. At the highest level the rest are not made.</summary>
    List<SkillLevelSuccessType> TrySkillLevels(UserMonsterModel monster, int count)
    {
        List<SkillLevelSuccessType> tries = [];
        while (tries.Count < count && NextSkillLevel(monster) is { } next)
        {
            bool isWon = player.Chance.NextDouble() < next.rate;
            tries.Add(isWon ? SkillLevelSuccessType.Success : SkillLevelSuccessType.Failure);
            if (!isWon) continue;
            monster.skillLevel++;
            player.Missions.Count(MissionActionType.SkillLevel);
        }
        return tries;
    }

    SkillLevelModel? NextSkillLevel(UserMonsterModel monster) => Tables.SkillLevels.FirstOrDefault(
        row => row.skillLevelGroupId == Tables.Species[monster.monsterId].skillLevelGroupId && row.level == monster.skillLevel + 1);
}
