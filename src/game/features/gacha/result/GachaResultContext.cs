namespace Quillmoor.Screens;

/// <summary>What a draw has given, how far it has brought the player, and the ways on.</summary>
public sealed partial class GachaResultContext : Context
{
    [EventMethod("SelectOneTimeGacha")] public Action? SelectOneTimeGachaEvent;
    [EventMethod("SelectTenTimesGacha")] public Action? SelectTenTimesGachaEvent;
    [EventMethod("SelectBack")] public Action? SelectBackEvent;
    [EventMethod("SelectExtraGacha")] public Action? SelectExtraGachaEvent;
    [EventMethod("SelectStepUpGacha")] public Action? SelectStepUpGachaEvent;

    /// <summary>The results in the order in which they were drawn, without the finest.</summary>
    [PropertyName] public partial Collection<ResultContentContext> ResultContents { get; }

    /// <summary>The rarest of several results, which stands in the middle below the others, and large. Of equals it is the last.</summary>
    [PropertyName] public partial ResultContentContext? Finest { get; set; }

    /// <summary>The one result of a draw that has no others, which is larger still.</summary>
    [PropertyName] public partial ResultContentContext? OnlyResult { get; set; }

    [PropertyName] public partial GachaPrizeContext? Bonus { get; set; }
    [PropertyName] public partial GachaGaugeContext? CeilingGauge { get; set; }
    [PropertyName] public partial GachaGaugeContext? StepUpGauge { get; set; }

    /// <summary>The step whose prize waits, or is being shown.</summary>
    [PropertyName] public partial string StepUpDescription { get; set; } = "";

    [PropertyName] public partial bool IsOneTimeGacha { get; set; }
    [PropertyName] public partial bool IsShowRetry { get; set; }
    [PropertyName] public partial GachaPriceContext? RetryPrice { get; set; }
    [PropertyName] public partial bool IsShowBack { get; set; }
    [PropertyName] public partial bool IsShowExtra { get; set; }
    [PropertyName] public partial bool IsShowStepUp { get; set; }

    public void ShowResults(GachaResultModel[] results, IReadOnlySet<int> knownMonsterIds)
    {
        // Of two alike, only the first is new.
        HashSet<int> met = [.. knownMonsterIds];
        var cells = results
            .Where(result => result.gachaContent.IsMonsterOrItem)
            .Select(result => new ResultContentContext(result, met))
            .ToList();
        if (cells is [var only])
        {
            OnlyResult = only;
            return;
        }

        Finest = cells.OrderBy(cell => (cell.Rarity, cell.MonsterAssetName != "", cell.IsPickedUp, cell.IsNew)).LastOrDefault();
        ResultContents.AddRange(cells.Where(cell => cell != Finest));
    }
}

/// <summary>One result.</summary>
public sealed partial class ResultContentContext : GachaPrizeContext
{
    public ResultContentContext(GachaResultModel result, ISet<int> metMonsterIds) : base(result.gachaContent)
    {
        IsNew = result.gachaContent.Monster is { } monster && metMonsterIds.Add(monster.id);
        if (result.gachaContent.Kind == GameObjectType.EvolutionItem) Rarity = result.rarity;
        IsRare = Rarity >= GachaResultModel.LowestRare;
    }

    [PropertyName] public partial bool IsNew { get; set; }
    [PropertyName] public partial bool IsRare { get; set; }
}
