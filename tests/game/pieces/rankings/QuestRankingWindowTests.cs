using Quillmoor.Desktop;

namespace Quillmoor.Tests;

/// <summary>The states of the quests' rankings that the shipped tables don't bring about.</summary>
[Trait("Pace", "Slow")]
public sealed class QuestRankingWindowTests : IDisposable
{
    const int UnclearedQuest = 103, RankedItem = 16, Star = 3;

    readonly TestGame game = TestGame.Start(Account.Veteran);

    public QuestRankingWindowTests()
    {
        game.GoHome();
        game.Do("tap Quest", "tap Event", "wait for Dungeon");
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void An_item_that_makes_a_limited_star_shows_how_many_are_left()
    {
        var tables = game.Server.Content.Monsters;
        tables.StarMaterials.First(need => need.starEvolutionId == Star).evolutionItemId = RankedItem;
        tables.StarEvolutions[Star].limitCount = 7;
        Caches.Master.GetStarEvolution(Star)?.limitCount = 7;

        SystemManager.Instance.OpenEvolutionItemRanking(RankedItem);
        game.Do("wait for Stock", $"see \"{Texts.Format("EVOLUTION_LIMITCOUNT_VALUE_TEXT2", 7, 7)}\"");
    }

    [Fact]
    public void A_quest_that_nobody_has_cleared_says_so_in_place_of_its_popular_monsters()
    {
        game.Server.Content.Quests.Quests[UnclearedQuest].row.recommendedBp = int.MaxValue;

        SystemManager.Instance.OpenPartyRanking(UnclearedQuest);
        game.Do("wait for #QUEST_TEXT65", "don't see Popular", "press escape", "wait until #QUEST_TEXT65 is gone");
    }
}
