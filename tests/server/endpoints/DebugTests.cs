/*
 * Checks the gift and recovery endpoints under /debug, which answer only while the server runs for
 * developers, along with the eggs and monster sales that such gifts lead to. The constructor sets
 * the flag and restarts, since the flag reaches the server through a restart, and xUnit builds a
 * new instance for each test case. Requests mostly go out as raw JSON through Send, and the result
 * is then read from the player's stock and not from the answer.
 */
namespace Quillmoor.Server.Tests;

public sealed class DebugTests : ServerTest
{
    public DebugTests()
    {
        IsForDevelopers = true;
        Restart();
    }

    /// <summary>
    /// Each row gives a path, its body, the name under which the player's stock counts the gift,
    /// and the number by which that count must rise. The level of 999 for the monster is accepted,
    /// whereas a level of 0 is refused further down.
    /// </summary>
    [Theory]
    [InlineData("/debug/addGold", """{"amount":70}""", "Gold", 70)]
    [InlineData("/debug/addGem", """{"amount":70}""", "Gem", 70)]
    [InlineData("/debug/addItem", """{"itemId":6,"amount":3}""", "Item:6", 3)]
    [InlineData("/debug/addEvolutionItem", """{"evolutionItemId":16,"amount":3,"isRanking":true}""", "EvolutionItem:16", 3)]
    [InlineData("/debug/addGachaTicketItem", """{"gachaTicketItemId":2,"amount":3}""", "GachaTicketItem:2", 3)]
    [InlineData("/debug/addMonster", """{"monsterId":12,"level":999,"amount":3}""", "Monster:12", 3)]
    [InlineData("/debug/createStarMonsterFromMaster", """{"starEvolutionMonsterId":9}""", "Star:9", 1)]
    public void A_gift_arrives_only_on_a_server_for_developers(string path, string request, string gift, int amount)
    {
        int before = Player.Count(gift);
        Send(path, request);
        Assert.Equal(before + amount, Player.Count(gift));

        // The second half sends the same request to a server that is not for developers. The count
        // must still be before + amount, which shows both that the first gift outlived the restart
        // and that the refused one added nothing.
        IsForDevelopers = false;
        Restart();
        Assert.False(Server.Answers("POST", path));
        AssertRefused(ServerErrorCode.InvalidRequest, () => Send(path, request));
        Assert.Equal(before + amount, Player.Count(gift));
    }

    /// <summary>
    /// The ids of 9999 stand for rows that must not be found, and the other debug rows hold numbers
    /// out of range. The last two paths lie outside /debug and get an empty object, so a missing
    /// field must be refused as well.
    /// </summary>
    [Theory]
    [InlineData("/debug/addGold", """{"amount":-5}""")]
    [InlineData("/debug/addItem", """{"itemId":9999,"amount":1}""")]
    [InlineData("/debug/addMonster", """{"monsterId":12,"level":0,"amount":1}""")]
    [InlineData("/debug/addMonster", """{"monsterId":12,"level":1,"amount":2000000000}""")]
    [InlineData("/debug/createStarMonsterFromMaster", """{"starEvolutionMonsterId":9999}""")]
    [InlineData("/monster/convert-monster", "{}")]
    [InlineData("/token/registerMonster", "{}")]
    public void Nonsense_is_refused(string path, string request) =>
        AssertRefused(ServerErrorCode.InvalidRequest, () => Send(path, request));

    [Fact]
    public void Energy_comes_back_and_the_last_quest_opens()
    {
        var tables = Server.Content.Quests;
        // Takes the last quest of the last main dungeon, so it relies on the order in which the
        // tables list them.
        var last = tables.QuestsOf(tables.DungeonsOf(DungeonType.Main).Last().row.id).Last().row;
        // Both energies are read before they are set to 0, because the recovery is measured
        // against them.
        int matchEnergy = Player.MatchEnergy;
        int stamina = Player.User.energy;
        Player.SetStamina(0);
        Player.SetMatchEnergy(0);

        foreach (string path in new[] { "/debug/recoverEnergy", "/debug/recoverPvpEnergy", "/debug/unlockQuests" }) Send(path, "{}");

        Assert.Equal((stamina, matchEnergy), (Player.User.energy, Player.MatchEnergy));
        // Gives exactly what the quest costs, so that a refusal to start it would point to the
        // quest still being locked.
        Player.SetStamina(last.needEnergy);
        StartQuest(last.id);
    }

    [Fact]
    public void Added_eggs_are_listed_and_a_hatched_monster_can_be_turned_into_gold()
    {
        var added = Client.Post<DebugEggAddEggResponse>("/debug/egg/addEgg", new DebugEggAddEggRequest { amount = 10 }).userEggs;
        Assert.Equal(10, added.Length);
        // Eleven are the ten added here and the one egg that a new account already has.
        Assert.Equal(11, Client.Get<UserEggListResponse>("/user/eggList").userEggs.Length);

        Player.LayEgg("Monster:12", nest: 0);
        var hatched = Client.Post<EggIncubateResponse>("/egg/incubate", new EggIncubateRequest()).userMonster;
        Assert.Equal(12, hatched.monsterId);
        // The egg in nest 0 has just hatched, so a second call finds nothing to hatch and is
        // refused.
        AssertRefused(ServerErrorCode.InvalidRequest, () => Send("/egg/incubate", "{}"));

        int gold = Player.Count("Gold");
        var sale = Client.Post<MonsterConvertMonsterResponse>(
            "/monster/convert-monster", new MonsterConvertMonsterRequest { UserMonsterId = hatched.id });
        Assert.True(sale.Gold > 0);
        Assert.Equal((gold + sale.Gold, 0), (Player.Count("Gold"), Player.Count("Monster:12")));
    }

    /// <summary>
    /// Reads the answer as that of addGold whatever the path, which will do because no caller looks
    /// at it.
    /// </summary>
    DebugAddGoldResponse Send(string path, string json) => Client.Send<DebugAddGoldResponse>("POST", path, json);
}
