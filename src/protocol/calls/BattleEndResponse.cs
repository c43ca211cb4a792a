namespace Quillmoor.Protocol;

/// <summary>An answer that brings the player out of battle, with what it has earned.</summary>
public abstract class BattleEndResponse
{
    public MasterDataListModel masterDataList = new();
    public ChangedUserDataListModel? changedUserDataList;
    public UserModel? user;
    public RewardItemModel[] rewardItems = [];
    public EggHatchResultModel[] hatchResults = [];
}
