/*
 * Takes a monster's page down side roads: a refused star evolution, the lock against a sale and an
 * evolution during a search. OpenBox leads to the box and returns its state manager, through which
 * two tests jump straight to a state; the rest is done by tap scripts.
 */
using Quillmoor.Desktop;
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

/// <summary>The roads from a monster's page that no play takes.</summary>
[Trait("Pace", "Slow")]
public sealed class MonsterPageTests : IDisposable
{
    readonly TestGame game = TestGame.Start(Account.Veteran);

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_party_member_is_told_before_the_question_that_it_cannot_become_a_star()
    {
        var box = OpenBox();
        // OfType drops the nulls among the looked-up members. First throws if no member has a star
        // evolution to offer, so the account must have one.
        var member = User.GetUserMonsterParties().SelectMany(party => party.userMonsterIds)
            .Select(User.GetUserMonster).OfType<UserMonsterModel>()
            .First(monster => StarEvolutionOffer.OpenFor(monster.monsterId) is not []);
        box.ChangeState(MonsterBoxStateType.Detail, member);

        game.Do("tap StarEvolution", "tap Evolve", "see #STAR_FROM_PARTY", "don't see Yes");
    }

    [Fact]
    public void The_lock_against_a_sale_says_what_holds_and_leads_back_also_after_a_refusal()
    {
        var box = OpenBox();
        game.Do("tap Cell", "wait for Lock");

        box.ChangeState(MonsterBoxStateType.Lock);
        game.Do(box.Selected.isLock ? "wait for #MONSTERBOX_TEXT12" : "wait for #MONSTERBOX_TEXT13", "tap OK", "wait for Lock");

        // The failure is set up only after the first change of the lock has gone through, so that
        // it hits the second.
        game.Do("fail /monster/changePermissionForSale with notify");
        box.ChangeState(MonsterBoxStateType.Lock);
        game.Do("tap #CLOSE", "tap Back", "wait for Capacity");
    }

    [Fact]
    public void An_evolved_monster_stands_in_the_list_although_its_old_name_was_searched_for()
    {
        // Given before the box is opened, so that the list holds it when the name is typed.
        game.Do("give \"Monster:1\"");
        OpenBox();
        game.Do("tap Search", "type \"Koeda\"", "wait 1s", "tap Cell", "tap Evolution", "tap Evolve", "tap Yes");
        game.Do("wait for Next", "tap Next", "wait for Grow", "tap Back", "wait for Capacity", "wait 1s", "see Cell");
    }

    MonsterBoxStateManager OpenBox()
    {
        game.GoHome();
        game.Do("tap MonsterBox", "wait for Cell");
        // IsType also fails on null, so a scene other than the box ends the test here.
        return Assert.IsType<MonsterBoxStateManager>((SceneLoader.Current as MonsterBoxScene)?.Manager);
    }
}
