/*
 * Plays visits to the monster box and the formations that start in the event arena, by tap scripts
 * in a running game. One test walks the ways in and back. The other prepares the server's books
 * before it goes home, then evolves a member of an arena party out of the rules and watches its
 * place.
 */
using Quillmoor.Desktop;
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

/// <summary>The box and the formations, visited from the event arena.</summary>
[Trait("Pace", "Slow")]
public sealed class ArenaVisitTests : IDisposable
{
    const int Kogaribi = 8;

    readonly TestGame game = TestGame.Start(Account.Veteran);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Both_lead_back_to_the_arena_from_its_top_and_from_its_parties()
    {
        game.GoHome();
        game.Do("tap EventArena", "tap Held");
        game.Do("tap #MAINMENU_TEXT1", "wait for Cell", "tap Back", "tap Formations", "wait for Card", "tap Back");
        game.Do("tap Battle", "tap #PARTY_TEXT12 beside Stars", "wait for Cell", "tap Back");
        game.Do("tap Battle", "tap Formations beside Stars", "wait for Card", "tap Back", "wait for Stage");
    }

    [Fact]
    public void A_monster_leaves_the_party_when_it_evolves_out_of_the_rules_and_the_player_is_asked_before()
    {
        // The second week admits only the common rarities.
        game.Do("skip 7d");
        var books = game.Server.Player;
        ulong id = books.GiveMonster(Kogaribi, level: 50).id;
        foreach (var item in game.Server.Content.Items.EvolutionItems) books.Give($"EvolutionItem:{item.id} 50");
        // The party is formed only after the monster is given, so that the monster can be a
        // member; the first assertion below confirms that it is.
        books.FormArenaParty();
        game.GoHome();
        game.Do("tap MonsterBox", "tap Cell", "tap Evolution", "tap Evolve");
        Assert.True(StandsInAParty());

        // NO leaves the monster in its place and the evolution open, so Yes can be tapped once
        // more.
        game.Do("tap Yes", "tap #NO beside #EVOLUTION_LEAVES_ARENA");
        Assert.True(StandsInAParty());

        game.Do("tap Yes", "tap #YES beside #EVOLUTION_LEAVES_ARENA", "wait for Next");
        Assert.False(StandsInAParty());
        game.Do("tap Next", "see #EVENTARENA_LIMIT_EXCLUDE", "tap #OK", "wait for Grow");

        // Looks into the User cache, the game's own view, and not into the server's books.
        bool StandsInAParty() => User.GetUserMonsterParties().Any(party => party.userMonsterIds.Contains(id));
    }
}
