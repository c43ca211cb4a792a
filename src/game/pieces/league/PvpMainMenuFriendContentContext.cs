namespace Quillmoor.Screens;

/// <summary>A friend to fight, with their defence; or the player, who may try their own.</summary>
public partial class PvpMainMenuFriendContentContext : OpponentRowContext
{
    public PvpMainMenuFriendContentContext(PvpFriendListUserModel user, VersusParties types, bool isOwn) : base(
        isOwn ? Texts.Get(LeagueTexts.OwnName) : user.name,
        user.rate,
        (int)CrownColorHelper.ConvertRateToCrownColor(user.rate),
        Array.Find(user.partyList, party => party.partyType == types.Defense)?.partyMonsterIdList ?? [])
    {
        UserId = user.id;
        IsOwn = isOwn;
        LeaderIconAssetName = Caches.Master.GetMonster(user.leaderMonsterId)?.iconAssetName ?? "";
        HasLeaderMonster = LeaderIconAssetName != "";
    }

    public string UserId { get; }

    [PropertyName] public partial bool IsOwn { get; set; }

    [PropertyName] public partial bool HasLeaderMonster { get; set; }
    [PropertyName] public partial string LeaderIconAssetName { get; set; }
}
