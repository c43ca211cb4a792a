using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The card of one offer.</summary>
public sealed partial class ExchangeContentContext : Context
{
    const int MostCandidatesShown = 5;

    public ExchangeContentContext(ExchangeListModel offer)
    {
        ExchangeInfo = offer;
        Demands = MonsterDemand.Of(offer);
        Product = new(offer.exchange);
        IsGachaTicket = Product.IsGachaTicket;
        ShowLimit();
        if (WireTime.Parse(offer.exchange.closeAt)?.ToLanguageTime() is { } closeAt)
            ExpireAtText = Texts.Format(ExchangeTexts.Until, closeAt.ToDisplayMinute());
        if (offer.exchange.type == ExchangeType.MultiSelection) ShowCandidates();
        else ShowMaterials();
    }

    public ExchangeListModel ExchangeInfo { get; }
    public IReadOnlyList<MonsterDemand> Demands { get; }

    public int ExchangeId => ExchangeInfo.exchange.id;
    public int GachaTicketId => IsGachaTicket ? ExchangeInfo.exchange.productGameObjectId : 0;
    public bool NeedSelectMonster => Demands.Count > 0;

    [PropertyName] public partial ExchangeProductContext Product { get; set; }
    [PropertyName] public partial Collection<ExchangeMaterialContentContext> MaterialInfos { get; }
    [PropertyName] public partial bool IsGachaTicket { get; set; }
    [PropertyName] public partial bool IsDisable { get; set; }
    [PropertyName] public partial bool HasExchangeUpperBound { get; set; }
    [PropertyName] public partial string ExchangeUpperBoundText { get; set; } = "";

    /// <summary>Empty for an offer that never closes.</summary>
    [PropertyName("EXPIRE_AT_TEXT")] public partial string ExpireAtText { get; set; } = "";
    [PropertyName("EXCHANGE_CONTENT_RIGHT_HEADER_TEXT")] public partial string MaterialsText { get; set; } = "";

    // Of a choice among monsters.
    [PropertyName("EXCHANGE_CONTENT_ARROW_TEXT")] public partial string ArrowText { get; set; } = "";
    [PropertyName] public partial string HeldText { get; set; } = "";
    [PropertyName] public partial bool IsShortage { get; set; }

    /// <summary>The copies that the player could give: of monsters that are neither locked nor in a party.</summary>
    static int CountSpare(IReadOnlyList<int> monsterIds)
    {
        var members = User.GetUserMonsterParties().SelectMany(party => party.userMonsterIds).ToHashSet();
        return User.MonstersInBox
            .Where(owned => !owned.isLock && monsterIds.Contains(owned.monsterId) && !members.Contains(owned.id))
            .Sum(MaterialSelection.CopiesOf);
    }

    static string? KindWordOf(GameObjectType kind) => kind switch
    {
        GameObjectType.Gold => Texts.Get("EXCHANGE_GOLD"),
        GameObjectType.Monster => Texts.Get("EXCHANGE_MONSTER"),
        GameObjectType.Item or GameObjectType.EvolutionItem => Texts.Get("EXCHANGE_ITEM"),
        _ => null,
    };

    static ExchangeMaterialContentContext IconOf(ExchangeMaterialModel material)
    {
        bool isMonster = material.Kind == GameObjectType.Monster;
        string amount = ExchangeStateList.GetAmountText(material.Kind, material.materialAmount);
        var icon = isMonster
            ? ExchangeMaterialContentContext.OfMonster(material.FirstId)
            : ExchangeMaterialContentContext.OfItem(material.Kind, material.FirstId, amount);
        icon.HasAmount = true;
        icon.Amount = amount;

        int held = isMonster ? CountSpare([material.FirstId]) : UserUtility.GetGameObjectAmount(material.Kind, material.FirstId);
        icon.HeldText = material.Kind == GameObjectType.Gold
            ? ExchangeStateList.GetPurseText(held, material.materialAmount)
            : Texts.Format(isMonster ? "EXCHANGE_SPARE" : "EXCHANGE_HELD", held);
        icon.IsShortage = held < material.materialAmount;
        return icon;
    }

    void ShowLimit()
    {
        int remaining = ExchangeInfo.exchange.limitCount - ExchangeInfo.userExchangeConsume.limitCount;
        HasExchangeUpperBound = ExchangeInfo.exchange.limitCount != 0;
        IsDisable = HasExchangeUpperBound && remaining < 1;
        ExchangeUpperBoundText = HasExchangeUpperBound
            ? Texts.Format(ExchangeTexts.TradesLeft, remaining)
            : Texts.Get(ExchangeTexts.NoLimit);
    }

    void ShowCandidates()
    {
        if (Demands is not [{ MonsterIds.Count: > 0 } choice])
        {
            Log.Warning($"Offer {ExchangeId} names no monsters to choose from.");
            IsDisable = true;
            return;
        }

        MaterialInfos.AddRange(choice.MonsterIds.Take(MostCandidatesShown).Select(ExchangeMaterialContentContext.OfMonster));
        if (choice.MonsterIds.Count > MostCandidatesShown) MaterialInfos.Add(ExchangeMaterialContentContext.Etc(choice.MonsterIds));
        ArrowText = Texts.Format(ExchangeTexts.AnyCount, choice.Copies);
        MaterialsText = Texts.Format(ExchangeTexts.AnyOfThese, choice.Copies);
        int held = CountSpare(choice.MonsterIds);
        HeldText = Texts.Format("EXCHANGE_SPARE", held);
        IsShortage = held < choice.Copies;
    }

    void ShowMaterials()
    {
        var known = ExchangeInfo.exchangeMaterial.Where(material => KindWordOf(material.Kind) is not null).ToList();
        if (known.Count < ExchangeInfo.exchangeMaterial.Length) Log.Warning($"Offer {ExchangeId} takes something of an unknown kind.");

        MaterialInfos.AddRange(known.Select(IconOf));
        string?[] words = [.. known.Select(material => KindWordOf(material.Kind)).Distinct()];
        // "monsters, items and gold". There are no more kinds than these.
        if (words is [var first, var second, var third]) words = [first + Texts.Get("EXCHANGE_COMMA") + second, third];
        MaterialsText = Texts.Get(ExchangeTexts.Price) + string.Join(Texts.Get("EXCHANGE_AND"), words);
    }
}
