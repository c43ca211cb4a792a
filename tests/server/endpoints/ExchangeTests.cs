/*
 * Checks the exchange, where monsters, items and gold are handed in for a product. Trade sends the
 * offer with the monsters to give up, in the order named, and Offers and TimesUsed read back what
 * is open and how often it was used. The refusals compare the player's belongings before and
 * after, and the successes check the answer, the stock or both. Other tests cover limits per run,
 * the paged list of candidates and the way out of a full box.
 */
namespace Quillmoor.Server.Tests;

public sealed class ExchangeTests : ServerTest
{
    const int Moguha = 16, Mogukabu = 17, Shizuri = 19, Kogari = 7, Donguris = 106;
    /// <summary>
    /// DongurisForMoles costs two Moguha, 3 of item 6 and 500 gold, and the tests below are built
    /// around exactly these amounts.
    /// </summary>
    const int CrystalForFeathers = 4, StarForMoles = 22, DongurisForMoles = 23, TonicForGold = 26, BerriesForAnyThree = 31;

    /// <summary>
    /// Each row spoils one thing in a trade that would otherwise go through, and names the code
    /// this must lead to.
    /// </summary>
    [Theory]
    [InlineData("locked", RefusalCode.MaterialLocked)]
    [InlineData("in a party", RefusalCode.MonsterInParty)]
    [InlineData("another player's", ServerErrorCode.InvalidRequest)]
    [InlineData("named twice", ServerErrorCode.InvalidRequest)]
    [InlineData("of another species", ServerErrorCode.InvalidRequest)]
    [InlineData("one too few", ServerErrorCode.InvalidRequest)]
    [InlineData("one too many", ServerErrorCode.InvalidRequest)]
    [InlineData("a berry short", ServerErrorCode.NotEnoughItems)]
    [InlineData("a coin short", ServerErrorCode.NotEnoughGold)]
    [InlineData("no room", ServerErrorCode.MonsterBoxFull)]
    public void A_refused_trade_takes_nothing_and_is_not_counted(string wrong, int code)
    {
        // Must come before the registration, since from then on gifts go to the new player.
        ulong foreign = Give(Moguha);
        Client.Register("Ben");
        ulong good = Give(Moguha), other = Give(Moguha);
        Player.Set($"Item:6 {(wrong == "a berry short" ? 2 : 3)}");
        Player.Set($"Gold {(wrong == "a coin short" ? 499 : 500)}");
        if (wrong == "locked")
            Client.Post<object>("/monster/changeLockStatus", new MonsterChangeLockStatusRequest { userMonsterId = other });
        if (wrong == "in a party") SaveParty(MonsterPartyType.Quest, other);
        // Two monsters leave and one arrives. At two over the limit the box is just full once they
        // have left, so the product has no place; with a room of 0 the same trade works, as the
        // next test shows.
        if (wrong == "no room") Player.FillBox(roomLeft: -2);
        ulong[] given = wrong switch
        {
            "another player's" => [good, foreign],
            "named twice" => [good, good],
            "of another species" => [good, Give(Shizuri)],
            "one too few" => [good],
            "one too many" => [good, other, Give(Moguha)],
            _ => [good, other],
        };
        // Taken after the whole arrangement, because the switch may give one more monster.
        var before = State();

        AssertRefused(code, () => Trade(DongurisForMoles, given));
        Assert.Equal(before, State());

        (int, int, int, int) State() => (Player.Monsters.Length, Player.Count("Item:6"), Player.Count("Gold"), TimesUsed(DongurisForMoles));
    }

    [Fact]
    public void Those_who_leave_a_full_box_make_room_and_the_answer_tells_all_that_changed()
    {
        ulong[] moles = [Give(Moguha), Give(Moguha)];
        Player.Set("Item:6 3");
        Player.Set("Gold 600");
        Player.FillBox();

        var answer = Trade(DongurisForMoles, moles);

        Assert.Equal(100, answer.user?.gold);
        // An item that is used up is reported with an amount of 0, not left out, so that the
        // client can correct its own count.
        Assert.True(answer.changedUserDataList is { userMonsters: [{ monsterId: Donguris }], userItems: [{ itemId: 6, amount: 0 }] });
        Assert.DoesNotContain(Player.Monsters, monster => moles.Contains(monster.id));
    }

    [Fact]
    public void A_limit_break_counts_as_one_more_and_the_last_monster_may_be_worth_too_much()
    {
        ulong plain = Give(Shizuri), broken = Give(Moguha);
        Player.Give("Item:10 2");
        // Two limit breaks make this monster count as 3, which alone meets the price of the offer.
        Use(10, 2, broken);

        // The order decides. With the broken one first the three are complete, so the plain one
        // would be given for nothing and the trade is refused. With the plain one first there is
        // 1, still too few, and the last may carry the sum to 4.
        AssertRefused(ServerErrorCode.InvalidRequest, () => Trade(BerriesForAnyThree, broken, plain));
        // Fails although the amounts would fit, because a Kogari is not among the monsters this
        // offer takes.
        AssertRefused(ServerErrorCode.InvalidRequest, () => Trade(BerriesForAnyThree, Give(Kogari), broken));
        Trade(BerriesForAnyThree, plain, broken);

        Assert.Equal(3, Player.Count("Item:6"));
    }

    [Fact]
    public void A_star_can_be_the_product()
    {
        Player.Give("EvolutionItem:13 2");
        Player.Give("Gold 5000");

        var answer = Trade(StarForMoles, Give(Moguha), Give(Mogukabu), Give(Moguha), Give(Moguha), Give(Moguha));

        Assert.True(answer.changedUserDataList?.userStarEvolutionMonsters is [{ starEvolutionMonsterId: 18 }]);
        // The answer brings the monster behind the star too, marked as such.
        Assert.True(answer.changedUserDataList.userMonsters is [{ isStar: true }]);
    }

    [Fact]
    public void A_limit_holds_for_one_run_and_between_runs_the_offer_is_closed()
    {
        // Enough for three trades at 60 each, so the refusal after the restart comes from the
        // limit. Two trades succeed in all, which leaves the 80 checked at the end.
        Player.Give("Item:12 200");
        Trade(CrystalForFeathers);
        Restart();
        AssertRefused(RefusalCode.OfferUsedUp, () => Trade(CrystalForFeathers));

        Wait(TimeSpan.FromDays(20));
        Assert.DoesNotContain(Offers(), offer => offer.exchange.id == CrystalForFeathers);
        AssertRefused(RefusalCode.OfferClosed, () => Trade(CrystalForFeathers));

        // On day 20 the offer was closed, and on day 28 its next run has begun with a count of 0.
        Wait(TimeSpan.FromDays(8));
        Assert.Equal(0, TimesUsed(CrystalForFeathers));
        Trade(CrystalForFeathers);
        Assert.Equal((2, 80), (Player.Count("Item:10"), Player.Count("Item:12")));
    }

    [Fact]
    public void An_offer_without_monsters_takes_none()
    {
        Player.Give("Gold 3000");
        // The gold is there, so only the monster sent along can be the reason for the refusal.
        AssertRefused(ServerErrorCode.InvalidRequest, () => Trade(TonicForGold, Give(Moguha)));
    }

    [Fact]
    public void An_offers_candidates_come_in_pages_and_can_be_ordered_and_filtered()
    {
        // One more than fits on a page of 30, so that the second page holds a single monster.
        ulong[] moles = [.. Enumerable.Range(0, 31).Select(_ => Give(Moguha))];
        Give(Shizuri);
        Client.Post<object>("/monster/changeLockStatus", new MonsterChangeLockStatusRequest { userMonsterId = moles[5] });

        // The newest come first by default, which leaves the oldest for page 2. The Shizuri is not
        // accepted by this offer; were it listed, two monsters would stand here.
        Assert.Equal([moles[0]], Candidates(DongurisForMoles, "pageNum=2"));
        Assert.Equal(moles[..30], Candidates(DongurisForMoles, "isReverse=true"));
        Assert.Equal([moles[5]], Candidates(BerriesForAnyThree, "isLock=1"));
        Assert.Empty(Candidates(TonicForGold));
        AssertRefused(ServerErrorCode.InvalidRequest, () => _ = Candidates(9999));

        IEnumerable<ulong> Candidates(int offerId, string query = "") => Client
            .Get<ExchangeMaterialMonsterListResponse>($"/exchange/getMaterialMonsters?exchangeId={offerId}&{query}")
            .userMonsters.Select(monster => monster.id);
    }

    [Fact]
    public void A_full_box_without_gold_is_no_dead_end()
    {
        const int GoldForFirstForms = 61, Koeda = 1;
        // Given before the box is filled, so they are part of the full box, and trading them frees
        // their places.
        ulong[] spare = [.. Enumerable.Range(0, 5).Select(_ => Give(Koeda))];
        Player.FillBox();
        Player.Set("Gold 0");

        Trade(GoldForFirstForms, spare);
        Assert.Equal(500, Player.Count("Gold"));
        WinQuest(1);
    }

    ulong Give(int monsterId) => Player.GiveMonster(monsterId, 1).id;

    ExchangeListModel[] Offers() => Client.Get<ExchangeListResponse>("/exchange/list").exchangeList;

    /// <summary>
    /// Throws if the offer is not listed at the moment, so it can only be asked while the offer is
    /// open.
    /// </summary>
    int TimesUsed(int offerId) => Offers().Single(offer => offer.exchange.id == offerId).userExchangeConsume.limitCount;

    ExchangeExecuteResponse Trade(int offerId, params ulong[] monsters) => Client.Post<ExchangeExecuteResponse>(
        "/exchange/execute", new ExchangeExecuteRequest { exchangeId = offerId, materialUserMonsterIds = monsters });
}
