/*
 * Declares the calls that grant things to the player or open up content for testing, each as a
 * path, a method and a pair of request and response types, while ApiBase does the sending. Three
 * of them override OnSuccess to put a part of the answer into the shared caches; the others add no
 * handling of their own, so a change they cause reaches the caches by no code here. None passes
 * authorized: false, as the calls for registering and logging in do.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>Grants gold.</summary>
[ApiPath("/debug/addGold", HttpMethod.POST)]
public sealed class DebugAddGoldApi : ApiBase<DebugAddGoldRequest, DebugAddGoldResponse>;

/// <summary>Grants gems.</summary>
[ApiPath("/debug/addGem", HttpMethod.POST)]
public sealed class DebugAddGemApi : ApiBase<DebugAddGemRequest, DebugAddGemResponse>;

/// <summary>Grants items.</summary>
[ApiPath("/debug/addItem", HttpMethod.POST)]
public sealed class DebugAddItemApi : ApiBase<DebugAddItemRequest, DebugAddItemResponse>;

/// <summary>Grants evolution items.</summary>
[ApiPath("/debug/addEvolutionItem", HttpMethod.POST)]
public sealed class DebugAddEvolutionItemApi : ApiBase<DebugAddItemEvolutionRequest, DebugAddEvolutionItemResponse>
{
    /// <summary>
    /// Goes through the same method as the other evolution item updates, so a row with amount 0
    /// removes the held one, and GetUserEvolutionItemAmount then gives 0 for it.
    /// </summary>
    protected override void OnSuccess(DebugAddEvolutionItemResponse answer) => User.UpdateUserEvolutionItem(answer.userEvolutionItem);
}

/// <summary>Grants gacha tickets.</summary>
[ApiPath("/debug/addGachaTicketItem", HttpMethod.POST)]
public sealed class DebugAddGachaTicketItemApi : ApiBase<DebugAddGachaTicketItemRequest, DebugAddGachaTicketItemResponse>;

/// <summary>Grants monsters of one species.</summary>
[ApiPath("/debug/addMonster", HttpMethod.POST)]
public sealed class DebugAddMonsterApi : ApiBase<DebugAddMonsterRequest, DebugAddMonsterResponse>;

/// <summary>Grants monsters of any species.</summary>
[ApiPath("/debug/monster/addMonster", HttpMethod.POST)]
public sealed class DebugMonsterAddMonsterApi : ApiBase<DebugMonsterAddMonsterRequest, DebugMonsterAddMonsterResponse>;

/// <summary>Grants a star.</summary>
[ApiPath("/debug/createStarMonsterFromMaster", HttpMethod.POST)]
public sealed class DebugAddStarApi : ApiBase<DebugAddStarRequest, DebugAddStarResponse>
{
    /// <summary>
    /// The new star is the player's own, so it goes to the User cache and not to Master, though the
    /// path speaks of master data.
    /// </summary>
    protected override void OnSuccess(DebugAddStarResponse answer) => User.UpdateUserStar(answer.userStarEvolutionMonster);
}

/// <summary>Grants eggs.</summary>
[ApiPath("/debug/egg/addEgg", HttpMethod.POST)]
public sealed class DebugEggAddEggApi : ApiBase<DebugEggAddEggRequest, DebugEggAddEggResponse>;

/// <summary>Refills the quest energy.</summary>
[ApiPath("/debug/recoverEnergy", HttpMethod.POST)]
public sealed class DebugRecoverEnergyApi : ApiBase<DebugRecoverEnergyRequest, DebugRecoverEnergyResponse>;

/// <summary>Refills the energy for ranked matches.</summary>
[ApiPath("/debug/recoverPvpEnergy", HttpMethod.POST)]
public sealed class DebugRecoverPvpEnergyApi : ApiBase<DebugRecoverPvpEnergyRequest, DebugRecoverPvpEnergyResponse>;

/// <summary>Opens every quest.</summary>
[ApiPath("/debug/unlockQuests", HttpMethod.POST)]
public sealed class DebugUnlockQuestsApi : ApiBase<DebugUnlockQuestsRequest, DebugUnlockQuestsResponse>;

/// <summary>Fetches every quest with its waves and enemies.</summary>
[ApiPath("/debug/battle/getAllMaster", HttpMethod.GET)]
public sealed class DebugGetAllMasterBattleApi : ApiBase<DebugGetAllMasterBattleRequest, DebugGetAllMasterBattleResponse>
{
    /// <summary>
    /// Only the eggs are cached. The quests with their waves and enemies are not stored by this
    /// override, so a caller has to take them from the answer.
    /// </summary>
    protected override void OnSuccess(DebugGetAllMasterBattleResponse answer) => Master.UpdateEggs(answer.eggs);
}
