/*
 * Plays the star screens by text commands and then compares what the server holds with what the
 * client shows. xUnit makes a new instance for every test, so the field starts a fresh game, the
 * constructor leads it home and Dispose ends it. The commands run in the order they are written,
 * and each screen has to be reached from the one before.
 */
using Quillmoor.Desktop;
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

/// <summary>Stars against the local server. The veteran's two newest are twins, and fit the leader of the first parties.</summary>
[Trait("Pace", "Slow")]
public sealed class StarGameTests : IDisposable
{
    readonly TestGame game = TestGame.Start(Account.Veteran);

    public StarGameTests() => game.GoHome();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_star_grows_as_forecast_and_adds_its_health_in_battle()
    {
        game.Do("tap Stars", "tap Cell", "tap Grow", "wait for Material", "tap ChooseSameAll", "tap SecondTab", "tap Material");
        game.Do("see \"+3720\"", "tap Feed", "tap Yes", "tap Close", "tap Back", "tap Back");
        var star = game.Server.Player.Stars[^1];
        // A great success is worth half as much again as the forecast: 3720 × 1.5 = 5580. The box
        // tells which of the two to expect.
        Assert.Equal(MonsterBox.GetSuccessType() == MonsterGrowSuccessType.GreatSuccess ? 5580 : 3720, star.totalExp);
        Assert.Equal(game.Server.Player.User.monsterCountInMonsterBox, User.User.monsterCountInMonsterBox);

        game.Do("tap Party", "tap Stars", "tap 1st Slot", "tap Star", "tap Save", "wait until Save is gone", "start quest 101");
        var leader = User.GetUserMonster(game.Server.Player.Parties[0].userMonsterId1);
        // Without this, a star that adds nothing would pass the next step with the leader's bare
        // health.
        Assert.True(star.hpBuff > 0);
        game.Do($"wait for \"{leader?.hp + star.hpBuff}\"");
    }

    [Theory]
    [InlineData("/monsterParty/list")]
    [InlineData("/star/list")]
    public void The_window_stays_shut_if_the_party_or_the_stars_could_not_be_fetched(string path)
    {
        game.Do("tap Party", "wait for Place", $"fail {path} with notify", "tap Stars", "tap #CLOSE", "wait 1s", "don't see Save");
        game.Do("tap Stars", "wait for Save");
    }

    [Fact]
    public void A_ranked_party_takes_neither_a_twin_nor_the_star_of_its_sister_party()
    {
        game.EnterLobby();
        game.Do("tap Parties", "wait for PartyCard", "tap Stars", "tap 1st Star", "tap 1st Slot", "wait 1s");
        game.Do("tap 2nd Star", "see #STAR_EQUIP_TWIN", "tap Save", "wait until Save is gone");
        game.Do("wait 1s");
        // A missing party counts as an empty slot here, so both fail.
        Assert.NotEqual(0ul, VersusParties.Find(MonsterPartyType.PvpDefense, 1)?.equippedUserStarEvolutionMonsterId1 ?? 0);

        game.Do("tap 2nd PartyCard", "tap Stars", "tap 1st Star", "see #STAR_EQUIP_IN_OTHER_PARTY");
        game.Do("tap 2nd Star", "tap 3rd Slot", "tap Back", "wait until Save is gone");

        // Zero is an empty slot. A single id over all these parties proves both rules: a twin
        // would add a second star, and a shared one would be listed twice.
        var ranked = game.Server.Player.Parties.Where(party => party.partyType == MonsterPartyType.PvpAttack1);
        var carried = ranked.SelectMany(party => party.equippedUserStarEvolutionMonsterIds).Where(id => id != 0);
        Assert.Equal([game.Server.Player.Stars[^1].id], carried);
    }
}
