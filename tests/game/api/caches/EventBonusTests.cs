/*
 * Checks two event arena bonuses that Pvp works out from comma-separated percent lists, where the
 * number of limit over steps a monster has taken picks the entry. The constructor fills the
 * species, limit over and group tables that both lookups need, and each test then adds its own
 * buff rows.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

public class EventBonusTests : CacheTest
{
    public EventBonusTests()
    {
        Master.SetLimitOvers([new() { id = 1, needMonsterCount = 2 }, new() { id = 2, needMonsterCount = 2, defaultMax = 1 }]);
        Master.SetMonsters([new() { id = 1, limitOverId = 1 }, new() { id = 2, limitOverId = 1 }, new() { id = 3, limitOverId = 2 }]);
        Master.SetMonsterGroup([new() { groupId = 1, monsterId = 1 }, new() { groupId = 1, monsterId = 2 }]);
    }

    [Theory]
    [InlineData(1, 3, 0.125f, 0)]
    [InlineData(3, 3, 0.1f, 0)]
    [InlineData(2, 3, 0, 0)]
    [InlineData(1, 4, 0, 1)]
    public void The_special_bonus_goes_by_limit_over_steps(int monsterId, int count, float bonus, int errors)
    {
        // Two monsters make one step, so monster 1 with 3 is at step 1 and reads 12.5; with 4 it
        // is at step 2, past the list, which gives 0 and one error. Monster 2 has no row and gives
        // 0 silently.
        Pvp.SetEventArenaSpecialBuff([new() { monsterId = 1, values = "10,12.5" }, new() { monsterId = 3, values = "10,20" }]);

        float value = Pvp.GetEventArenaSpecialBuffValue(eventId: 0, new() { monsterId = monsterId, limitOverMonsterCount = count });

        Assert.Equal((bonus, errors), (value, Game.Errors.Count()));
    }

    [Fact]
    public void Related_monsters_count_once_with_their_best_drop_and_best_rate()
    {
        User.SetUserMonsters(Master.Monsters.Select(species => new UserMonsterModel { monsterId = species.id }));
        User.UpdateUserMonster(new() { id = 9, monsterId = 1, limitOverMonsterCount = 2 });
        // Monsters 1 and 2 share a group, so only the best of each counts: drop 20 from monster 2,
        // rate 40 from the copy at step 1. Monster 3 adds 5 and 10, giving 1.25 and 1.5; monster 4
        // is not owned.
        Pvp.SetEventArenaHoldingMonsterBuff(
        [
            new() { monsterId = 1, dropUpPercent = "5,10", rateUpPercent = "30,40" },
            new() { monsterId = 2, dropUpPercent = "20", rateUpPercent = "1" },
            new() { monsterId = 3, dropUpPercent = "5", rateUpPercent = "10" },
            new() { monsterId = 4, dropUpPercent = "50", rateUpPercent = "50" },
        ]);

        (float, float) factors = default;
        Pvp.GetEventArenaHoldingBuffValue((drop, rate) => factors = (drop, rate));

        Assert.Equal((1.25f, 1.5f), factors);
    }
}
