/*
 * Goes through the tables of draws and tells the shared Findings which rows break a rule. Run
 * starts each pass: prize groups go to CheckPrizes, gachas to CheckGacha, and the shorter rules
 * for steps, tickets and ticket items stand as lambdas. Both methods stop early where a later rule
 * would look something up that an earlier one found missing. The class keeps no state but
 * findings, from which the content is read.
 */
namespace Quillmoor.Server;

/// <summary>Lotteries, and the gachas and tickets that draw from them.</summary>
sealed class GachaCheck(Findings findings)
{
    GameContent Content => findings.Content;

    GachaTables Tables => Content.Gachas;

    public void Run()
    {
        findings.Each(Tables.PrizeGroups, CheckPrizes);
        findings.Each(Tables.Gachas, CheckGacha);
        findings.Each(Tables.Steps, (step, check) => check.Lottery(step.lottery));
        findings.Each(Tables.Tickets, (ticket, check) => check.Lottery(ticket.lottery));
        findings.Each(Tables.TicketItems, (row, check) =>
        {
            check.Names(Tables.Gachas, row.gachaId, "gacha");
            // The count takes in the row itself, so 1 means that no other row names this gacha.
            check.That(Tables.TicketItems.Count(other => other.gachaId == row.gachaId) == 1, "a gacha can show only one kind of ticket.");
            // The test for more than 0 must come first, since a remainder by 0 throws. Out of ten
            // draws, 5 leaves no remainder and passes, while 3 leaves 1 and fails.
            check.That(row.executeCount > 0 && Gacha.TenDraws % row.executeCount == 0, "a ticket pays for 1, 2, 5 or 10 draws.");
            // An unknown gacha gives null, which differs from false, so this rule passes and
            // leaves the finding to the check of the name above.
            check.That(
                row.executeCount == 1 || Tables.Gachas.Find(row.gachaId)?.Offers(Gacha.TenDraws) != false,
                "its gacha never offers ten draws.");
        });
        // These two names come from constants, not from a row, so a finding about them belongs to
        // the table as a whole.
        findings.Whole(Tables.PrizeGroups).Lottery(EggField.TreeLottery);
        findings.Whole(Tables.PrizeGroups).Lottery(EggField.FieldLottery);
    }

    void CheckPrizes(PrizeGroup group, RowCheck check)
    {
        var siblings = Tables.PrizeGroups.Where(other => other.lottery == group.lottery).ToList();
        // Adding doubles leaves tiny errors, as 0.1 + 0.2 gives 0.30000000000000004. Rounding to
        // six places lets the exact comparison with 100 work.
        double sum = Math.Round(siblings.Sum(other => other.percent), 6);
        // The first row speaks for its lottery, so a wrong sum is told once and not again for each
        // sibling. The list holds at least the group itself, so it has a first element.
        if (group == siblings[0])
            check.That(sum == 100, $"the percentages of '{group.lottery}' add up to {sum}, not 100.");
        check.That(group.percent > 0 && group.prizes.Length > 0, "a row needs a chance and prizes.");

        GameObjectType[] shown = [GameObjectType.Monster, GameObjectType.Item, GameObjectType.EvolutionItem];
        if (group.lottery == EggField.FieldLottery) shown = [.. shown, GameObjectType.Gold];
        bool inEggs = group.lottery is EggField.TreeLottery or EggField.FieldLottery;
        foreach (var (reward, weight) in group.prizes)
        {
            check.That(weight > 0, $"{reward} can never fall.");
            check.That(
                group.prizes.Count(other => other.Reward == reward) == 1,
                $"{reward} stands in it twice. Write *2 to make it twice as likely.");
            // The rules on kind, wishes and rarity below are for rewards that passed this check.
            if (!check.Gives(reward)) continue;
            check.That(shown.Contains(reward.Kind), $"neither the odds nor the draw can show {reward}.");
            check.That(!group.wishes || reward.Kind == GameObjectType.Monster, "only monsters can be wished for.");
            check.That(!group.wishes || weight == 1, "the odds tell the same for each monster that is wished for.");
            check.That(Content.RarityOf(reward) == group.rarity, $"{reward} is of rarity {Content.RarityOf(reward)}, not {group.rarity}.");
            // A token takes this branch in both egg lotteries, so the rule for the tree below sees
            // other rewards. There an item passes at any rarity, and a monster up to 5.
            if (inEggs && Content.TokenIn(reward) is not null)
                check.Names(Content.Monsters.TokenSupplies, reward.Id, "token supply of monster");
            else if (group.lottery == EggField.TreeLottery)
                check.That(
                    reward.Kind == GameObjectType.Item || reward.Kind == GameObjectType.Monster && group.rarity <= 5,
                    $"the list of the tree's odds has no place for {reward}.");
        }
    }

    void CheckGacha(Gacha gacha, RowCheck check)
    {
        var row = gacha.row;
        check.Dates(row.startAt, row.endAt);
        check.That(
            gacha.price.Kind is GameObjectType.Gem or GameObjectType.Gold or GameObjectType.Item, "a price is in gems, gold or an item.");
        check.Gives(gacha.price);
        foreach (string name in new[] { gacha.guaranteedLottery, gacha.ceilingLottery, gacha.bonusLottery }.Where(name => name != ""))
            check.Lottery(name);
        // The rule holds both ways: without a ceiling lottery the count must be 0, and with one it
        // must reach TenDraws.
        check.That(
            gacha.ceilingLottery == "" ? row.ceilingTargetCount == 0 : row.ceilingTargetCount >= Gacha.TenDraws,
            "a ceiling needs a lottery and ten draws or more.");
        // Comparing the two answers demands that both texts are empty or both are filled.
        check.That((gacha.bonusLottery == "") == (row.gachaBonusNameEn == ""), "a gift needs a name, and a name a gift.");
        check.That(
            gacha.Offers(Gacha.TenDraws) || gacha is { guaranteedLottery: "", bonusLottery: "" },
            "only ten draws at once bring a guarantee or a gift.");
        check.That(row.gachaStepupId == 0 || Tables.StepsOf(gacha).Length > 0, $"there are no steps {row.gachaStepupId}.");
        check.That(row.gachaStepupId == 0 || row.ceilingTargetCount == 0, "the result screen can't show steps and a ceiling together.");
        // The lots below are looked up by this name, so an unknown lottery ends the check here.
        if (!check.Lottery(gacha.lottery)) return;

        var lots = Tables.Lottery(gacha.lottery).Lots;
        int wishable = lots.Count(lot => lot.Group.wishes);
        check.That(row.wishListCount == 0 || gacha.guaranteedLottery == "", "the odds of a guaranteed draw can't tell of wishes.");
        // With no wishable lot the range is 0 to 0. With 8 it is 1 to 8, so a gacha on such a
        // lottery must grant at least one wish.
        check.Within(row.wishListCount, Math.Min(1, wishable), wishable, "the number of wishes");
        foreach (var pickUp in gacha.pickUps)
            check.That(lots.Any(lot => lot.Reward == pickUp.Reward), $"it features {pickUp.Reward} and never gives it.");
    }
}
