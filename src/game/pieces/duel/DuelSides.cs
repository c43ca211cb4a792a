/*
 * Builds each side of a duel as a PvpUserParty. Mine reads the player's own caches and converts
 * the models to their battle form, while Matched reads the opponent's from the Pvp cache. Both
 * pass their parties and lookups to Gather, which follows the ids in the parties to the monsters,
 * stars and formations.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The two sides of a duel, from what the matching and the start call have left in the caches.</summary>
public static class DuelSides
{
    /// <summary>The player, with the attack that they have chosen.</summary>
    public static PvpUserParty Mine(VersusParties parties) => Gather(
        User.User.name,
        [
            .. parties.Numbers
                .Select(number => User.GetUserMonsterPartyByTypeAndPartyNumber(Pvp.GetSelectMonsterPartyType(), number))
                .OfType<UserMonsterPartyModel>()
                .Select(party => party.ToUserBattleMonsterPartyModel()),
        ],
        id => User.GetUserMonster(id)?.ToUserBattleMonsterModel(),
        User.GetUserStar,
        id => User.GetUserFormationByFormationId(id)?.ToUserBattleFormationModel());

    /// <summary>
    /// Keeps the order of the matching and takes at most PartiesOfAType parties: of five with a
    /// limit of three, the first three, and of two, both.
    /// </summary>
    public static PvpUserParty Matched(VersusParties parties) => Gather(
        Pvp.GetMatchingUser().name,
        [.. Pvp.GetMatchingUserMonsterParties().Take(parties.PartiesOfAType)],
        Pvp.GetMatchingUserMonster,
        Pvp.GetMatchingUserStar,
        id => Pvp.GetMatchingUserFormations().Find(formation => formation.formationId == id));

    /// <summary>
    /// A lookup that finds nothing returns null, and OfType drops it. The lists can therefore be
    /// shorter than the ids they come from, so match entries by id and not by position. Two parties
    /// with the same formation put it in the list twice.
    /// </summary>
    static PvpUserParty Gather(
        string name, UserBattleMonsterPartyModel[] parties, Func<ulong, UserBattleMonsterModel?> monsterOf,
        Func<ulong, UserStarModel?> starOf, Func<int, UserBattleFormationModel?> formationOf) =>
        new()
        {
            Name = name,
            UserMonsterParties = parties,
            UserMonsters = [.. parties.SelectMany(party => party.userMonsterIds).Select(monsterOf).OfType<UserBattleMonsterModel>()],
            UserStars = [.. parties.SelectMany(party => party.equippedUserStarEvolutionMonsterIds).Select(starOf).OfType<UserStarModel>()],
            UserFormations = [.. parties.Select(party => formationOf(party.formationId)).OfType<UserBattleFormationModel>()],
        };
}
