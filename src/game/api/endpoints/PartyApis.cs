using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>Fetches the parties of one type, or of several joined with commas.</summary>
[ApiPath("/monsterParty/list", HttpMethod.POST)]
public sealed class MonsterPartyListApi : ApiBase<MonsterPartyListRequest, MonsterPartyListResponse>
{
    public static MonsterPartyListApi Of(params IEnumerable<MonsterPartyType> types) =>
        new() { Request = { partyType = string.Join(',', types.Cast<int>()) } };

    /// <summary>The same in silence, for a look whether another device has changed any.</summary>
    public static MonsterPartyListApi Again(params IEnumerable<MonsterPartyType> types)
    {
        var call = Of(types);
        call.IsSilent = true;
        return call;
    }

    protected override void OnSuccess(MonsterPartyListResponse answer)
    {
        User.UpdateUserFormations(answer.userFormations);
        User.UpdateUserMonsters(answer.userMonsters);
        User.SetUserMonsterParties(PackedList.Integers(Request.partyType), answer.userMonsterParties);
        User.UpdateUserMonsterPartyCopies(answer.userMonsterPartyCopyList);
        User.UpdateUserStars(answer.userStarEvolutionMonsters);
    }
}

/// <summary>Saves a party.</summary>
[ApiPath("/monsterParty/save", HttpMethod.POST)]
public sealed class MonsterPartySaveApi : ApiBase<MonsterPartySaveRequest, MonsterPartySaveResponse>
{
    protected override void OnSuccess(MonsterPartySaveResponse answer) => User.UpdateUserMonsterParty(answer.userMonsterParty);
}

/// <summary>Links a type of party to its league's first attack.</summary>
[ApiPath("/monsterParty/copy", HttpMethod.POST)]
public sealed class MonsterPartyCopyApi : ApiBase<MonsterPartyCopyRequest, MonsterPartyCopyResponse>;

/// <summary>Pays for a chance to raise a formation's level.</summary>
[ApiPath("/formation/tryToLevelUp", HttpMethod.POST)]
public sealed class FormationTryToLevelUpApi : ApiBase<FormationTryToLevelUpRequest, FormationTryToLevelUpResponse>
{
    protected override void OnSuccess(FormationTryToLevelUpResponse answer)
    {
        User.UpdateUser(answer.user);
        if (answer.userFormation is { } formation) User.UpdateUserFormations([formation]);
    }
}
