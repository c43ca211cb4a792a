namespace Quillmoor.Server.Tests;

/// <summary>
/// The server's clock is the player's own, which may be wrong for a while. Once it is put right, nothing may be lost by it.
/// </summary>
public sealed class ClockTests : ServerTest
{
    [Theory]
    [InlineData(9)]
    [InlineData(30 * 24)]
    public void A_clock_that_was_ahead_leaves_stamina_and_the_tree_as_they_were(int hoursAhead)
    {
        Wait(TimeSpan.FromHours(hoursAhead));
        Player.SetStamina(7);
        ReportHatches(1, (int)(Town().userEggs?.Single().id ?? 0));
        var treeWait = TreeWait();

        Wait(TimeSpan.FromHours(-hoursAhead));
        Assert.Equal((7, treeWait), (Town().user?.energy, TreeWait()));
        Wait(TimeSpan.FromMinutes(3));
        Assert.Equal(8, Town().user?.energy);
    }

    [Fact]
    public void A_gift_that_had_expired_by_a_clock_that_was_ahead_is_there_again()
    {
        Player.SendPresent("Gem 100", keeps: TimeSpan.FromHours(8));
        Wait(TimeSpan.FromHours(9));
        Client.Post<object>(
            "/presentBox/receivePresent", new PresentBoxReceivePresentRequest { userPresentIds = [Player.WaitingPresents[0].id] });

        Wait(TimeSpan.FromHours(-9));
        Assert.Contains(Player.WaitingPresents, present => present.expiredAt != "");
    }

    [Fact]
    public void A_bond_that_began_while_the_clock_was_ahead_goes_on_growing()
    {
        Wait(TimeSpan.FromDays(300));
        Player.GiveMonster(Server.Content.Monsters.Species.First(species => species.isToken).id, level: 1);
        Wait(TimeSpan.FromDays(2));
        Assert.Equal(3, Bond());

        Wait(TimeSpan.FromDays(-302));
        Assert.Equal(3, Bond());
        Wait(TimeSpan.FromDays(1));
        Assert.Equal(4, Bond());

        int Bond() => Player.Monsters.Single(monster => monster.isToken).kizunaLevel;
    }

    TimeSpan? TreeWait() => WireTime.Parse(Town().user?.normalEggEndIncubateAt ?? "") - Clock.GetUtcNow().UtcDateTime;
}
