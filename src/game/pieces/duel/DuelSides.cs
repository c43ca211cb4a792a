using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The two sides of a duel, from what the matching and the start call have left in the caches.</summary>
public static class DuelSides
{
    public static PvpUserParty Mine(IEnumerable<UserMonsterPartyModel?> parties) => Gather(
        User.User.name,
        [.. parties.OfType<UserMonsterPartyModel>().Select(party => party.ToUserBattleMonsterPartyModel())],
        id => User.GetUserMonster(id)?.ToUserBattleMonsterModel(),
        User.GetUserStar,
        id => User.GetUserFormationByFormationId(id)?.ToUserBattleFormationModel());

    /// <param name="mostParties">The event arena takes only the first.</param>
    public static PvpUserParty Matched(int mostParties = int.MaxValue) => Gather(
        Pvp.GetMatchingUser().name,
        [.. Pvp.GetMatchingUserMonsterParties().Take(mostParties)],
        Pvp.GetMatchingUserMonster,
        Pvp.GetMatchingUserStar,
        id => Pvp.GetMatchingUserFormations().Find(formation => formation.formationId == id));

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
