/*
 * Keeps two records for a star, the star itself and the monster it was made from, joined by
 * userMonsterId, and changes them together. Add creates the monster first and has Evolving turn
 * it, and Revert drops the star and clears the monster's isStar flag. Grow uses up kin and twins,
 * then writes the new limit breaks to both records.
 */
namespace Quillmoor.Server;

/// <summary>A player's stars: giving, feeding and turning back. Behind each stays the row of the monster that it was.</summary>
sealed class StarBox(Player player)
{
    MonsterTables Tables => player.Content.Monsters;

    public UserStarModel Owned(ulong id) => player.Stars.Find(id) ?? throw Refusal.Invalid("The player has no such star.");

    public UserMonsterModel MonsterOf(UserStarModel star) => player.Box.Owned(star.userMonsterId);

    /// <summary>Also adds the monster behind it, which takes no room in the box.</summary>
    public UserStarModel Add(int kindId)
    {
        var kind = Tables.Stars[kindId];
        return new Evolving(player).TurnIntoStar(player.Box.Add(kind.beforeMonsterId), kind);
    }

    /// <summary>The monsters of its own line, whether or not they are free to be fed.</summary>
    public IEnumerable<UserMonsterModel> KinOf(UserStarModel star)
    {
        var kin = Tables.Kin(MonsterOf(star).monsterId);
        return player.Box.Residents.Where(monster => kin.Contains(monster.monsterId));
    }

    public IEnumerable<UserStarModel> TwinsOf(UserStarModel star) =>
        player.Stars.Where(other => other != star && other.starEvolutionMonsterId == star.starEvolutionMonsterId);

    public MonsterGrowSuccessType Grow(UserStarModel star, ulong[] monsterIds, ulong[] starIds)
    {
        if (monsterIds.Length + starIds.Length == 0) throw Refusal.Invalid("A feeding needs a material.");
        // Except leaves the ids that are not kin living in the box, so a single foreign id refuses
        // the whole feeding.
        if (monsterIds.Except(KinOf(star).Select(monster => monster.id)).Any()) throw Refusal.Invalid("A star takes only its own kind.");

        var feeding = new MonsterFeeding(player);
        // The spreads run in order, and each star id passes through Owned and Consume before the
        // next is looked up. An id given twice is refused the second time, as its star is already
        // gone. A twin counts with its own experience, not with that of the monster behind it.
        List<FeedingMaterial> materials =
        [
            .. player.Box.GiveAway(monsterIds).Select(eaten => feeding.MaterialOf(eaten, isKin: true, eaten.totalExp)),
            .. starIds.Select(Owned).Select(twin => feeding.MaterialOf(Consume(twin, star), isKin: true, twin.totalExp)),
        ];

        var monster = MonsterOf(star);
        var species = Tables.Species[monster.monsterId];
        var rule = Tables.LimitOverOf(species.id);
        var meal = Feeding.Sum(species.elementType, monster.limitOverMonsterCount, rule, materials);
        // At the level cap experience alone is no gain, so the materials must then add a limit
        // break.
        if (star.level >= player.Growth.CapOf(star) && meal.LimitOverCount == monster.limitOverMonsterCount)
            throw Refusal.Notify(RefusalCode.MaterialsWouldBeWasted, "The materials would change nothing.");

        // The limit breaks are the monster's as well, and stay with it when it is turned back.
        var success = feeding.DrawSuccess();
        // Takes the old count as well, so it must come before the assignments that overwrite it.
        // The success drawn above bears only on the experience.
        player.Missions.CountLimitOver(rule, monster.limitOverMonsterCount, meal.LimitOverCount);
        monster.limitOverMonsterCount = meal.LimitOverCount;
        star.limitOverMonsterCount = meal.LimitOverCount;
        player.Growth.Gain(star, Feeding.GetExp(meal, success));
        return success;
    }

    public UserMonsterModel Revert(UserStarModel star, int? agreedPaidGems)
    {
        // The monster will take up room again, which it did not as a star.
        player.Box.RequireRoom();
        player.Belongings.Take(new Reward(GameObjectType.Gem, 0, StarModel.RevertGems), agreedPaidGems);
        foreach (var party in player.SavedParties) party.UnequipStar(star.id);
        player.Stars.Remove(star);

        var monster = MonsterOf(star);
        monster.isStar = false;
        return monster;
    }

    /// <returns>The monster that has gone with it.</returns>
    UserMonsterModel Consume(UserStarModel twin, UserStarModel eater)
    {
        var monster = MonsterOf(twin);
        // TwinsOf leaves out the eater, so a star can't be fed to itself.
        if (!TwinsOf(eater).Contains(twin) || monster.isToken) throw Refusal.Invalid("Such a star is no material.");
        if (monster.isLock) throw Refusal.Notify(RefusalCode.MaterialLocked, "A material is locked.");
        if (player.Parties.StarsIn(player.SavedParties).Contains(twin))
            throw Refusal.Notify(RefusalCode.StarEquipped, "A party carries this star.");

        player.Stars.Remove(twin);
        player.Monsters.Remove(monster);
        return monster;
    }
}
