using System.Globalization;
using Quillmoor.Desktop;
using Quillmoor.Server;

namespace Quillmoor.Tests;

/// <summary>The real tables, fought through.</summary>
public class BattleContentTests
{
    const int Runs = 100;

    internal static readonly GameContent Content = GameContent.Load(Path.Combine(AppContext.BaseDirectory, "content"), DateTimeOffset.UnixEpoch);

    readonly Sparring sparring = new(Content.Monsters, problem => Assert.Fail(problem));

    [Theory]
    [InlineData("2_4", 1, 1, null)]
    [InlineData("4_2", 1, 1, "from 4 to 2 turns")]
    [InlineData("2", 7, 1, "names no side")]
    [InlineData("2", 1, 1, "lacks a number")]
    [InlineData("2_2_0.5", 1, 1, "nothing reads")]
    [InlineData("2_2", 10105, 1, null)]
    [InlineData("2", 10106, 1, "ends in no filter")]
    [InlineData("2", 1, 0, "never hits")]
    public void The_check_finds_effects_that_would_do_nothing(string option, int target, int hits, string? problem)
    {
        string? found = EffectCheck.ProblemOf(Effects.Of(EffectType.Poison, option, target, hits: hits));
        if (problem is null) Assert.Null(found);
        else Assert.Contains(problem, found);
    }

    [Theory]
    [InlineData(EffectType.CommonAttack, 2, "it attacks its own side")]
    [InlineData(EffectType.CommonHeal, 1, "it heals the opponents")]
    [InlineData(EffectType.CommonAttack, 4, null)]
    public void The_check_finds_effects_that_help_the_wrong_side(EffectType type, int target, string? problem)
    {
        string? found = EffectCheck.ProblemOf(Effects.Of(type, "1", target));
        if (problem is null) Assert.Null(found);
        else Assert.EndsWith(problem + ".", found);
    }

    [Fact]
    public void A_party_skill_can_not_attack()
    {
        Assert.Null(EffectCheck.ProblemOfPartySkill(601, Content.Monsters));
        Assert.StartsWith("skill 301 attacks", EffectCheck.ProblemOfPartySkill(301, Content.Monsters));
    }

    [Theory]
    [InlineData(1, Runs)]
    [InlineData(2, Runs)]
    [InlineData(111, 0)]
    public void The_starters_win_the_first_quests_in_a_few_turns_a_wave_and_lose_the_hard_one(int questId, int wins)
    {
        var course = Course.Of(Content.Quests, Content.Quests.Quests[questId]);
        var outcomes = Fight(Content.Kit(StartingKit.New).monsters, course);
        Assert.Equal(wins, outcomes.Count(outcome => outcome.IsWin));
        Assert.All(outcomes, outcome => Assert.InRange(outcome.TeamTurns, 1, 5 * course.Waves.Length));
    }

    // A defeat would end the tour. A level less is about what the worst talents and natures cost.
    [Fact]
    public void Even_the_weakest_starters_win_the_first_quest()
    {
        MonsterAtLevel[] weakest = [.. Content.Kit(StartingKit.New).monsters.Select(starter => starter with { Level = starter.Level - 1 })];
        Assert.All(Fight(weakest, Course.Of(Content.Quests, Content.Quests.Quests[1])), outcome => Assert.True(outcome.IsWin));
    }

    [Fact]
    public void Evolving_weakens_no_skill()
    {
        var tables = Content.Monsters;
        foreach (var (before, after) in tables.Evolutions.Select(row => (tables.Species[row.beforeMonsterId], tables.Species[row.afterMonsterId])))
            foreach (var (type, amount) in AmountsOf(before.activeSkillId1))
                Assert.True(
                    AmountsOf(after.activeSkillId1).GetValueOrDefault(type, amount) >= amount - 0.001,
                    $"{after.nameEN}'s skill has less {type} than {before.nameEN}'s.");
    }

    [Fact]
    public void A_second_attack_is_worth_waiting_for()
    {
        foreach (var species in Content.Monsters.Species)
            if (AttackOf(species.activeSkillId1) is var first && AttackOf(species.activeSkillId2) is var second && first * second > 0)
                Assert.True(second > first, $"{species.nameEN} had better not wait.");
    }

    [Fact]
    public void Whatever_a_waves_trick_does_has_a_sign()
    {
        using var stage = new TestStage();
        var tricks = Content.Quests.Quests.SelectMany(quest => Content.Quests.WavesOfRun(quest.row.id, rareWaveId: 0))
            .Select(wave => Content.Monsters.Skills.Find(wave.questWave.partySkillId)).OfType<SkillModel>().Distinct();
        Assert.All(tricks.SelectMany(skill => skill.castEffectIds), id =>
        {
            var effect = Content.Monsters.Effects[id];
            Assert.True(new QuestDetailPartySkillContext(effect).EffectIcon != "", $"{effect.type} has none.");
        });
    }

    [Theory]
    [InlineData("--quest 1", "Wave 2: ", "Won on turn")]
    [InlineData("--quest 121 --party 9@50,6@50 --language ja", "敵のヨゾラクジラの「尾びれのひとふり」！", "ダメージ！")]
    [InlineData("--party 1@1 --against 54@50", "Koeda is down...", "Lost on turn 1")]
    [InlineData("--quest 111 --times 10", "Won 0 of 10.", "Turns on average")]
    public void The_command_tells_a_battle_the_same_way_each_time(string words, string within, string lastLine)
    {
        string told = Command(words);
        Assert.Contains(within, told);
        Assert.Contains(lastLine, told.TrimEnd().Split('\n')[^1]);
        Assert.Equal(told, Command(words));
    }

    [Theory]
    [InlineData("--seed 1")]
    [InlineData("--quest 404")]
    [InlineData("--quest 1 --party seven")]
    [InlineData("--quest 1 --times 0")]
    [InlineData("--quest 1 --party 7@-5")]
    public void The_command_refuses_what_makes_no_battle(string words) => Assert.Throws<UsageException>(() => Command(words));

    static IEnumerable<EffectModel> EffectsOf(int skillId) =>
        Content.Monsters.Skills.Find(skillId)?.castEffectIds.Select(id => Content.Monsters.Effects[id]) ?? [];

    static bool IsAttack(EffectModel row) => (row.type).ToString().EndsWith("Attack", StringComparison.Ordinal);

    /// <summary>The power of an attack, or the share of any other effect; 0 for one that only has turns.</summary>
    static double AmountOf(EffectModel row) =>
        row.option.Split('_') is var option && (IsAttack(row) || option.Length == 1) ? ReadNumber(option[0]) : ReadNumber(option.ElementAtOrDefault(2));

    static double ReadNumber(string? cell) => double.TryParse(cell, CultureInfo.InvariantCulture, out double number) ? number : 0;

    /// <summary>What a skill does in all, by the kind of effect.</summary>
    static Dictionary<string, double> AmountsOf(int skillId) => EffectsOf(skillId)
        .GroupBy(row => IsAttack(row) ? "attack" : (row.type).ToString())
        .ToDictionary(group => group.Key, group => group.Sum(row => AmountOf(row) * row.count * row.maxRange));

    /// <summary>The damage to all enemies together; 0 without an attack. Defence takes half an attack's worth from each hit.</summary>
    static double AttackOf(int skillId) =>
        EffectsOf(skillId).Where(IsAttack).Sum(row => (AmountOf(row) - 0.5) * row.count * row.maxRange);

    Outcome[] Fight(MonsterAtLevel[] party, Course course) =>
        [.. Enumerable.Range(0, Runs).Select(seed => sparring.Fight(party, course, seed))];

    static string Command(string words)
    {
        var output = new StringWriter();
        Assert.Equal(0, BattleCommand.Run(new CommandLine(words.Split(' ')), output));
        return output.ToString();
    }
}
