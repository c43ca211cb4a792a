namespace Quillmoor.Screens;

/// <summary>The question before a trade without monsters: what the player has of each material, and would have left.</summary>
public sealed partial class ExchangeItemConfirmContext : ExchangeQuestionContext
{
    public ExchangeItemConfirmContext(ExchangeContentContext offer) : base(offer)
    {
        Materials.AddRange(offer.ExchangeInfo.exchangeMaterial.Select(material => new ExchangeItemConfirmContentContext(material)));
        Ask(!Materials.Any(row => row.IsShortage), ExchangeTexts.TooFewItems);
    }

    [PropertyName] public partial Collection<ExchangeItemConfirmContentContext> Materials { get; }
}

/// <summary>One material, before and after. The row of an unknown kind stays blank.</summary>
public sealed partial class ExchangeItemConfirmContentContext : Context
{
    public ExchangeItemConfirmContentContext(ExchangeMaterialModel material)
    {
        if (material.Kind is not (GameObjectType.Gold or GameObjectType.Item or GameObjectType.EvolutionItem)) return;

        int held = UserUtility.GetGameObjectAmount(material.Kind, material.FirstId);
        Name = AssetUtility.GetNameByParam(material.Kind, material.FirstId);
        IconPathName = AssetUtility.GetAssetNameByParam(material.Kind, material.FirstId);
        Amount = ExchangeStateList.GetAmountText(material.Kind, material.materialAmount);
        if (ExchangeStateList.IsInMillions(material.Kind, material.materialAmount)) ExactAmount = $"{material.materialAmount}";
        IsShortage = held < material.materialAmount;
        BeforeAmount = $"{held}";
        AfterAmount = IsShortage ? "" : $"{held - material.materialAmount}";
    }

    [PropertyName] public partial string Name { get; set; } = "";
    [PropertyName] public partial string IconPathName { get; set; } = "";
    [PropertyName] public partial string Amount { get; set; } = "";

    /// <summary>To be compared with the purse, if <see cref="Amount"/> is told in millions.</summary>
    [PropertyName] public partial string ExactAmount { get; set; } = "";

    [PropertyName] public partial string BeforeAmount { get; set; } = "";
    [PropertyName] public partial string AfterAmount { get; set; } = "";
    [PropertyName] public partial bool IsShortage { get; set; }
}
