namespace Quillmoor.Api;

/// <summary>The screen from which the player came to a gacha screen.</summary>
public enum GachaFromType { Top, Info, Select, Result, ProvidingRatio, Tutorial, Ticket }

/// <summary>What one gacha screen leaves for the next.</summary>
public sealed class GachaDataCache
{
    /// <summary>The gacha that is open; always the same object.</summary>
    public GachaModel Gacha { get; } = new();

    public int ExecuteCount { get; private set; }
    public List<int> PickedUpMonsterIds { get; } = [];
    public List<int> PickedUpItemIds { get; } = [];
    public List<int> PickedUpEvolutionItemIds { get; } = [];
    public GachaFromType GachaFromType { get; private set; }
    public bool FromListToProvidingRatio { get; private set; }
    public GachaTicketResultModel[] GachaTicketResultContents { get; private set; } = [];

    public void UpdateGacha(GachaModel gacha) => Gacha.Update(gacha);
    public void UpdateExecuteCount(int count) => ExecuteCount = count;
    public void UpdateGachaFromType(GachaFromType from) => GachaFromType = from;
    public void UpdateFromListToProvidingRatio(bool fromList) => FromListToProvidingRatio = fromList;
    public void UpdateGachaTicketResultContents(GachaTicketResultModel[] results) => GachaTicketResultContents = results;

    public void UpdatePickedUpMonsterIds(int id) => PickedUpMonsterIds.Add(id);
    public void UpdatePickedUpItemIds(int id) => PickedUpItemIds.Add(id);
    public void UpdatePickedUpEvolutionItemIds(int id) => PickedUpEvolutionItemIds.Add(id);

    public void ClearPicledUpMonsterIds() => PickedUpMonsterIds.Clear();
    public void ClearPickedUpItemIds() => PickedUpItemIds.Clear();
    public void ClearPickedUpEvolutionItemIds() => PickedUpEvolutionItemIds.Clear();
}
