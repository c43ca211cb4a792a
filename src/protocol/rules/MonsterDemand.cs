namespace Quillmoor.Protocol;

/// <summary>So many copies of any of these species, as an offer of the exchange asks for them.</summary>
public sealed record MonsterDemand(IReadOnlyList<int> MonsterIds, int Copies)
{
    /// <summary>No species stands in two of them: a strict offer's materials that name the same one are added up.</summary>
    public static List<MonsterDemand> Of(ExchangeListModel offer) => offer.exchange.type == ExchangeType.MultiSelection
        ?
        [
            .. from choice in offer.exchangeMaterial.Take(1)
               select new MonsterDemand(choice.GetMaterialObjectIdList() ?? [], choice.materialAmount),
        ]
        :
        [
            .. from material in offer.exchangeMaterial
               where material.Kind == GameObjectType.Monster
               group material.materialAmount by material.FirstId into amounts
               select new MonsterDemand([amounts.Key], amounts.Sum()),
        ];

    public bool Takes(int monsterId) => MonsterIds.Contains(monsterId);
}
