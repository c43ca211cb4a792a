/*
 * Checks each exchange offer for its dates, its limit, what it gives and what it asks. CheckThing
 * serves both product and prices, and looks at every option of a material, not just the first.
 */
namespace Quillmoor.Server;

/// <summary>Offers that can be paid, and that their cards and slots have room for.</summary>
sealed class ExchangeCheck(Findings findings)
{
    const int MostMaterials = 5;
    const int MostMonsters = 12;

    public void Run() => findings.Each(findings.Content.Items.Exchanges, (offer, check) =>
    {
        check.Dates(offer.row.openAt, offer.row.closeAt);
        check.That(offer.row.limitCount >= 0, "limitCount is negative; 0 stands for no limit.");
        check.Within(offer.materials.Length, 1, MostMaterials, "the number of materials");
        CheckThing(offer.product, check);
        check.That(offer.product is not { Kind: GameObjectType.Monster, Amount: > 1 }, "monsters are traded for one at a time.");
        foreach (var price in offer.materials.SelectMany(material => material.Options))
        {
            CheckThing(price, check);
            check.That(
                price.Kind is GameObjectType.Gold or GameObjectType.Item or GameObjectType.EvolutionItem or GameObjectType.Monster,
                "a price is in gold, items, evolution items or monsters.");
        }

        // Counts only the first option of each material, as the others are alternatives to it.
        // Amounts of 5 and 7 make 12 and pass; 5 and 8 make 13 and are reported.
        var monsters = offer.materials.Select(material => material.First).Where(price => price.Kind == GameObjectType.Monster);
        check.Within(monsters.Sum(price => price.Amount), 0, MostMonsters, "the number of monsters");
        check.That(
            !offer.IsChoice || offer.materials is [{ First.Kind: GameObjectType.Monster }],
            "a choice is among monsters, and is the offer's only material.");
    });

    void CheckThing(Reward thing, RowCheck check)
    {
        // The token question is asked only of a reward that passed Gives, so a faulty one is
        // reported once.
        if (check.Gives(thing)) check.That(findings.Content.TokenIn(thing) is null, "token monsters are not traded.");
    }
}
