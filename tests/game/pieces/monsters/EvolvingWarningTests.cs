/*
 * Checks which warning a monster gets before it is raised, depending on whether its evolution is
 * open now, later, in limited number or no more. Each case writes one evolution for monster 4's
 * species into the master cache.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

public sealed class EvolvingWarningTests : BoxTest
{
    [Theory]
    [InlineData(false, 0, 0, null, "GROW_OR_EVOLVE")]
    [InlineData(true, 11, 0, null, "GROW_OR_EVOLVE")]
    [InlineData(true, 9, 0, null, "TRAIN_OR_EVOLVE")] // its token is still being issued
    [InlineData(false, 0, 30, null, "GROW_OR_TAKE_LIMITED")] // there may be none left
    [InlineData(false, 0, 30, 14, "TRAIN_OR_EVOLVE")] // the event comes round
    [InlineData(false, 0, 30, -14, "")]
    public void Whoever_raises_a_monster_hears_that_it_can_evolve(bool isToken, int minutesOld, int formsInAll, int? opensInDays, string warning)
    {
        var monster = Monster(4);
        monster.isToken = isToken;
        // The cases of 11 and 9 minutes lie on either side of the time that a token's issue may
        // take.
        monster.bornAt = WireTime.Format(Time.UtcNow.AddMinutes(-minutesOld));
        Master.SetEvolutions(
        [
            new()
            {
                // Adding 7 to a missing day leaves it missing, so such an evolution has no dates.
                // Otherwise it is open for a week: from -14 it closed at -7.
                beforeMonsterId = monster.monsterId,
                limitCount = formsInAll,
                startAt = DaysAhead(opensInDays),
                endAt = DaysAhead(opensInDays + 7),
            },
        ]);

        Assert.Equal(warning == "" ? "" : Texts.Format(warning, monster.Species.GetName()), EvolvingWarning.For(monster));
        Assert.Equal(warning == "GROW_OR_EVOLVE", monster.CanEvolve);
    }

    static string DaysAhead(int? days) => days is { } ahead ? WireTime.Format(Time.UtcNow.AddDays(ahead)) : "";
}
