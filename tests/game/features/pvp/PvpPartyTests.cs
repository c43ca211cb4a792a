using Quillmoor.Desktop;
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

/// <summary>The parties of ranked matches against the local server. The veteran has three that attack, and defends with the same.</summary>
[Trait("Pace", "Slow")]
public sealed class PvpPartyTests : IDisposable
{
    readonly TestGame game = TestGame.Start(Account.Veteran);

    public PvpPartyTests() => game.GoToLobby();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_link_is_made_and_ended_only_if_the_server_agrees_and_leaves_no_old_party_behind()
    {
        OpenParties();
        game.Do("tap Attack2", "tap 3rd PartyCard", "tap Edit", "tap 1st Cell", "tap Save", "wait for PartyCard");
        ulong own = Cached(MonsterPartyType.PvpAttack2, 3)?.userMonsterId1 ?? 0;
        Assert.NotEqual(0ul, own);

        game.Do("fail /monsterParty/copy with notify", "tap Copy", "tap Yes", "wait 1s", "tap Yes", "wait 1s");
        Assert.False(VersusParties.IsCopy(MonsterPartyType.PvpAttack2));
        Assert.Equal(own, Cached(MonsterPartyType.PvpAttack2, 3)?.userMonsterId1);

        // The battle reads the rows of the linked type itself.
        game.Do("tap Copy", "tap Yes", "see 2nd #PVP_PARTY_LOCK", "can't tap Edit", "can't tap Stars");
        Assert.Equal(Cached(MonsterPartyType.PvpAttack1, 3)?.userMonsterIds, Cached(MonsterPartyType.PvpAttack2, 3)?.userMonsterIds);

        game.Do("fail /monsterParty/save with notify", "tap Copy", "tap Yes", "see 2nd #PVP_PARTY_LOCK");
        game.Do("tap Copy", "see #PARTY_TEXT4");
        Assert.Null(Cached(MonsterPartyType.PvpAttack2, 3));
    }

    [Fact]
    public void The_way_to_a_match_needs_either_attack_type_whole_and_room_in_the_box()
    {
        OpenParties();
        game.Do("tap 2nd PartyCard", "tap Edit", "wait for Cell");
        for (int place = 1; place <= PartyLineup.MonsterNumber; place++) game.Do($"tap {Ordinal(place)} Place", "tap Remove");
        game.Do("tap Save", "tap Start", "see #PVP_MAINMENU_TEXT11", "tap Yes", "tap Attack2");

        for (int number = 1; number <= 3; number++)
            game.Do($"tap {Ordinal(number)} PartyCard", "tap Edit", $"tap {Ordinal(number)} Cell", "tap Save", "wait for PartyCard");
        game.Do("tap Start", "see \"Ready to go?\"", "tap No");

        User.User.monsterCountInMonsterBox = 100_000;
        game.Do("tap Start", "see #MONSTERBOX_EXPANSION_TEXT1");
    }

    [Fact]
    public void Only_the_match_that_is_met_is_paid_for()
    {
        OpenParties();
        int energy = Energy();
        game.Do("tap Start", "tap Yes", "tap Cancel", "wait 3s", "see Start");
        game.Do("delay /pvpBattle/searchBattleTargets by 5s", "tap Start", "tap Yes", "tap Cancel", "wait 8s", "see Start");
        game.Do("mend the server");
        game.Do("fail /pvpBattle/searchBattleTargets with notify", "tap Start", "tap Yes", "wait 1s", "tap Yes", "wait for Start");
        game.Do("fail /pvpBattle/consumePvpStamina with notify", "tap Start", "tap Yes", "wait 3s", "tap Yes", "wait for Start");
        Assert.Equal(energy, Energy());

        game.Do("fail /pvpBattle/consumePvpStamina with cut", "tap Start", "tap Yes", "wait 4s");
        game.Do("tap Yes if there", "wait for BattleStart");
        Assert.Equal(energy - 1, Energy());
    }

    [Fact]
    public void A_match_that_is_looked_for_while_the_lobby_still_asks_is_not_taken_back()
    {
        game.Do("wait 1s", "delay /pvpBattle/showTop by 6s", "skip 1h");
        OpenParties();
        game.Do("tap Start", "tap Yes", "wait for BattleStart", "wait 6s", "tap BattleStart", "wait for #DUEL_FIGHTING");
    }

    [Fact]
    public void A_friendly_match_meets_the_friend_and_cannot_start_with_an_empty_attack()
    {
        var friends = new PvpFriendListApi { Request = { pvpBattleSeasonId = Pvp.GetMatchingUserPvpBattleSeasonId() } };
        game.Await("the friends", friends.SendRequest());
        var friend = friends.Answer.friendList[0];
        game.Do("tap Friends", "tap 2nd Fight", "wait for PartyCard", "tap Back", "wait 1s", "see #FRIEND_TEXT6", "tap 2nd Fight");

        game.Do("tap #PVP_FRIEND_BATTLE", "tap Yes", "wait for BattleStart", $"see \"{friend.name}\"", "tap Attack2", "can't tap BattleStart");
        Assert.Equal(MonsterPartyType.PvpAttack2, Pvp.GetSelectMonsterPartyType());
    }

    [Fact]
    public void Who_leaves_the_box_by_the_menu_has_given_up_the_way_back_to_the_parties()
    {
        OpenParties();
        game.Do("tap #PARTY_TEXT12", "wait for Cell", "tap Menu", "tap #HUMBERGER_TEXT10", "wait for #WALLET_TEXT6");
        game.Do("tap Back", "wait for Quest", "wait 1s", "tap #MAINMENU_TEXT1", "wait for Cell", "tap Back", "wait for Quest");
    }

    int Energy() => game.Server.Player.MatchEnergy;

    static string Ordinal(int number) => number switch { 1 => "1st", 2 => "2nd", 3 => "3rd", _ => $"{number}th" };

    static UserMonsterPartyModel? Cached(MonsterPartyType type, int number) => User.GetUserMonsterPartyByTypeAndPartyNumber(type, number);

    void OpenParties() => game.Do("tap RatedBattle", "wait for PartyCard");
}
