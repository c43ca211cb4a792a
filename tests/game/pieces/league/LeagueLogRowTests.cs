/*
 * Pins the short texts of two battle log rows by building each row's context from a bare model and
 * reading one property.
 */
namespace Quillmoor.Tests;

public sealed class LeagueLogRowTests : HubTest
{
    [Theory]
    [InlineData(PvPResultType.WON, "Won")]
    [InlineData(PvPResultType.LOST, "Lost")]
    [InlineData(BattleSeasonLogModel.Cancelled, "Quit")]
    [InlineData(default(PvPResultType), "")]
    public void An_arena_battle_is_marked_by_its_result_if_it_has_one(PvPResultType result, string mark) =>
        Assert.Equal(mark, new EventArenaBattleLogContentContext(new() { result = result }).ResultText);

    /// <summary>
    /// Only a gain gets a plus. No change counts with the losses, so 0 reads "-0".
    /// </summary>
    [Theory]
    [InlineData(12, "+12")]
    [InlineData(-7, "-7")]
    [InlineData(0, "-0")]
    public void A_past_match_always_shows_the_sign_of_its_change(int change, string text) =>
        Assert.Equal(text, new PvpMainMenuBattleLogContentContext(new() { diffRate = change }).ChangeRateText);
}
