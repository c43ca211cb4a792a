/*
 * Fights each quest that is no damage challenge with a party fitted to its recommended power, and
 * demands that the average length stays above one and a half team turns per wave. Seeds run from 0
 * to 99, so a run can be repeated exactly.
 */
using Quillmoor.Desktop;
using Quillmoor.Server;

namespace Quillmoor.Tests;

/// <summary>Every quest of the real tables, fought through many times.</summary>
[Collection("Simulations")]
public class QuestLengthTests
{
    const int Runs = 100;

    static readonly GameContent Content = BattleContentTests.Content;

    [Fact]
    public void A_party_of_the_recommended_power_needs_a_while()
    {
        int[] species = [2, 5, 8, 11, 14];
        var sparring = new Sparring(Content.Monsters, problem => Assert.Fail(problem));
        foreach (var quest in Content.Quests.Quests.Where(quest => !quest.IsDamageChallenge))
        {
            int bp = quest.row.recommendedBp / species.Length;
            // The species that needs the highest level sets it for all five, and it never goes
            // below 3.
            int level = species.Max(id => ParameterCalculator.CalculateLevelByMonsterAndBP(Content.Monsters.Species[id], bp));
            MonsterAtLevel[] party = [.. species.Select(id => new MonsterAtLevel(id, Math.Max(3, level)))];
            var course = Course.Of(Content.Quests, quest);
            double turns = Enumerable.Range(0, Runs).Average(seed => sparring.Fight(party, course, seed).TeamTurns);
            // Three waves, for example, must take more than 4.5 team turns on average.
            Assert.True(turns > 1.5 * course.Waves.Length, $"Quest {quest.row.id} is too short.");
        }
    }
}
