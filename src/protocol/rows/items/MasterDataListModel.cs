namespace Quillmoor.Protocol;

/// <summary>The eggs and rewards that an answer speaks of.</summary>
public sealed class MasterDataListModel
{
    public EggModel[] eggs = [];
    public RewardItemModel[] rewardItems = [];
}
