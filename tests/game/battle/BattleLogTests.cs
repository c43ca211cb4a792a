using static Quillmoor.Battle.PassiveEffectType;

namespace Quillmoor.Tests;

public class BattleLogTests : BattleTest
{
    const string Hurt = "<b><color=red>7</color></b>", Healed = "<b><color=green>7</color></b>";
    const string Left = "<align=\"left\">";
    const string Right = "<align=\"right\">";
    const string End = "</align>\n";

    static readonly Dictionary<string, TextData> Table = TextTableFile
        .ReadTexts(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "content", "texts.csv")))
        .DistinctBy(row => row.Tag)
        .ToDictionary(row => row.Tag);

    BattleLogTexts English => new(Context, LanguageType.En, key => Table[key].En);
    BattleLogTexts Japanese => new(Context, LanguageType.Ja, key => Table[key].Ja);

    [Theory]
    [InlineData(EffectResultType.Damage, 100, Left + "Enemy M2 takes " + Hurt + " damage! ★" + End)]
    [InlineData(EffectResultType.Substitute, 0, Left + "M1 takes " + Hurt + " damage ★" + End)]
    [InlineData(EffectResultType.Die, 100, Left + "Enemy M2 is down!" + End)]
    [InlineData(EffectResultType.Heal, 100, Left + "Enemy M2 recovers " + Healed + " HP ★" + End)]
    [InlineData(EffectResultType.Revive, 0, Left + "M1 is back on its feet!" + End + Left + "M1 recovers " + Healed + " HP ★" + End)]
    [InlineData(EffectResultType.Reflection, 0,
        Left + "<sprite name=status/reflection> The blow bounces back!\nM1 takes " + Hurt + " damage ★" + End)]
    [InlineData(EffectResultType.HealReverseDamage, 0, Left + "Healing hurts M1 for " + Hurt + " ★" + End)]
    [InlineData(EffectResultType.Miss, 100, Left + "It misses enemy M2" + End)]
    [InlineData(EffectResultType.Status, 100, "")]
    public void Each_hit_has_its_line(EffectResultType type, int target, string line)
    {
        var result = new SkillResult(0, NewSkill(0), [new([new(target, type, 7)]) { IsAddEffect = true }]);
        Assert.Equal(new BattleLogRow(BattleSide.Player, "M1 uses Skill 5!", line, "", ElementType.Fire), English.Row(result));
    }

    /// <summary>Whoever is hit: a miss, a reflected blow and the damage of a burn never jump to the other edge.</summary>
    [Theory]
    [InlineData(0, Left)]
    [InlineData(100, Right)]
    public void All_lines_of_a_row_stand_on_the_side_of_who_acts_or_bears_the_state(int owner, string edge)
    {
        EffectResult[] hits =
            [new([new(0, EffectResultType.Damage, 7), new(100, EffectResultType.Reflection, 7), new(100, EffectResultType.Heal, 7)])];
        foreach (IResult result in new IResult[]
            { new SkillResult(owner, NewSkill(owner), hits), new PassiveResult(owner, Burn, PassiveResultTiming.Execute, hits) })
            Assert.All(English.Row(result)!.ResultText.Split(End, StringSplitOptions.RemoveEmptyEntries), line => Assert.StartsWith(edge, line));
    }

    [Fact]
    public void Healing_that_finds_no_wound_has_no_line() =>
        Assert.Equal("", English.Row(new SkillResult(0, NewSkill(0), [new([new(0, EffectResultType.Heal)])]))!.ResultText);

    [Fact]
    public void A_skill_that_does_nothing_says_so() =>
        Assert.Equal(Right + "ミス！ 何も起こらなかった" + End, Japanese.Row(NewSkill(0).Execute(Context, Foe))!.ResultText);

    [Fact]
    public void An_ailment_that_nobody_catches_is_resisted()
    {
        var yawn = Effects.Of(EffectType.Poison, "3_3");
        yawn.hitRate = 0;
        Assert.EndsWith(Left + "Resisted! Nothing happens" + End, English.Row(NewSkill(0, yawn).Execute(Context, Hero))!.ResultText);
    }

    [Fact]
    public void A_ward_that_swallows_blows_is_named_once()
    {
        Give(Foe, RegisterPhysicalDamage, amount: 1);
        string[] lines = English.Row(NewSkill(0, Effects.Attack(hits: 3)).Execute(Context, Hero))!.ResultText.Split(End);
        Assert.Equal(Left + "Enemy M2's <sprite name=status/registerPhysicalDamage> Physical Ward takes effect", lines[0]);
        Assert.Contains("A miss! Nothing happens", lines[1]);
    }

    [Fact]
    public void A_challenge_boss_that_burns_comes_to_no_harm()
    {
        Foe.IsChallengeBoss = true;
        Give(Foe, Burn);
        Foe.PassiveEffects[0].TurnStart(Context);
        Assert.Equal(Right + "It does no harm" + End, English.Row(Context.ResultQueue.Dequeue())!.ResultText);
    }

    [Fact]
    public void The_enemies_trick_has_its_name_and_says_what_it_does()
    {
        var row = Masters.AddSkill(Effects.Of(EffectType.AttackUp, "3_3_0.2", target: 2));
        row.descriptionEN = "Raises the attack of all enemies.";
        var result = PartySkillFactory.Create(Context.Rules, row.id)!.Execute(Context);
        Assert.Equal(
            new BattleLogRow(BattleSide.Enemy, $"<size=22>The enemies use {row.nameEN}!", Right + row.descriptionEN + End), English.Row(result));
    }

    [Theory]
    [InlineData(PassiveResultTiming.Enter, "敵の魔2は <sprite name=status/poison> 毒 状態に！",
        "<sprite name=status/poison> Poison takes hold of enemy M2")]
    [InlineData(PassiveResultTiming.Exit, "敵の魔2の <sprite name=status/poison> 毒 解除",
        "Enemy M2's <sprite name=status/poison> Poison wears off")]
    [InlineData(PassiveResultTiming.Enhance, "敵の魔2の <sprite name=status/poison> 毒 重ねがけ！",
        "Enemy M2's <sprite name=status/poison> Poison is renewed")]
    public void Passive_effects_are_told_in_both_languages(PassiveResultTiming timing, string japanese, string english)
    {
        var result = new PassiveResult(100, Poison, timing, []);
        Assert.Equal(("<size=18>" + japanese, "<size=18>" + english), (Japanese.Row(result)!.Text, English.Row(result)!.Text));
    }

    [Theory]
    [InlineData(1, "M1's <sprite name=status/attackBoost> Attack Boost takes effect")]
    [InlineData(2, "M1's <nobr><sprite name=status/attackBoost> Attack Boost</nobr>, <nobr><sprite name=status/speedBoost> Speed Boost</nobr> take effect")]
    [InlineData(3,
        "M1's <nobr><sprite name=status/attackBoost> Attack Boost</nobr>, <nobr><sprite name=status/speedBoost> Speed Boost</nobr>, "
        + "<nobr><sprite name=status/guts> Guts</nobr> take effect")]
    public void States_that_act_together_share_a_row(int count, string text)
    {
        PassiveEffectType[] states = [AttackBoost, SpeedBoost, Guts];
        PassiveResult[] sharing = [.. states.Take(count).Select(state => new PassiveResult(0, state, PassiveResultTiming.Execute, []))];
        Assert.Equal(new BattleLogRow(BattleSide.Player, "<size=18>" + text, ""), English.Row(sharing));
        Assert.All(sharing, state => Assert.True(BattleLogTexts.SharesRow(state, sharing[0])));
    }

    [Fact]
    public void States_that_wear_off_together_share_a_row()
    {
        var delay = new PassiveResult(0, SkillDelay, PassiveResultTiming.Exit, [new([new(0, EffectResultType.Status)])]);
        Assert.True(BattleLogTexts.SharesRow(delay, delay));
        Assert.Equal(English.Row(delay), English.Row([delay, delay]));
    }

    [Fact]
    public void A_blow_another_unit_and_another_moment_have_rows_of_their_own()
    {
        var boost = new PassiveResult(0, AttackBoost, PassiveResultTiming.Execute, []);
        PassiveResult[] others =
        [
            boost with { OwnerBattleId = 1 }, boost with { Timing = PassiveResultTiming.Exit }, boost with { IsAddEffect = true },
            boost with { EffectResults = [new([new(0, EffectResultType.Damage, 7)])] },
        ];
        Assert.All(others, other => Assert.False(BattleLogTexts.SharesRow(other, boost)));
    }

    [Fact]
    public void Arrivals_are_totalled_by_side_star_and_type()
    {
        for (int i = 0; i < 5; i++) Add(BattleSide.Player);
        var totals = new PassiveTotals();
        foreach (int id in new[] { 0, 100, 0, 1, 2, 3, 4 }) totals.TotalPassiveResult(new(id, Guts, PassiveResultTiming.Enter, []));
        for (int id = 0; id < 6; id++) totals.TotalPassiveResult(new(id, AttackUp, PassiveResultTiming.Enter, []));
        totals.TotalPassiveResult(new(0, Guts, PassiveResultTiming.Enter, [], IsAddEffect: true));
        Assert.False(PassiveTotals.ShouldBeTotaled(new PassiveResult(0, Freezing, PassiveResultTiming.Enter, [])));

        Assert.Equal(
            [
                new(BattleSide.Player, "<sprite name=status/guts> Guts is cast on M1, M3, M4, M5, M6", "   M1   M3   M4\n   M5   M6\n"),
                new(BattleSide.Player, "<sprite name=status/attackUp> Attack Up is cast on the whole party",
                    "   M1   M3   M4\n   M5   M6   M7\n"),
                new(BattleSide.Player, "<sprite name=status/guts> Guts is cast on M1 ★", "   M1\n"),
                new(BattleSide.Enemy, "<sprite name=status/guts> Guts is cast on enemy M2", "   M2\n"),
            ],
            totals.Totals.Select(English.Row));
    }

    [Fact]
    public void Every_passive_effect_has_an_icon_and_a_name() => Assert.All(
        Enum.GetValues<PassiveEffectType>().Select(PassiveEffectUtility.GetAssetData),
        assets => Assert.True(assets.HasIcon && Table.ContainsKey(assets.TextTag), assets.ToString()));

    [Fact]
    public void The_next_battle_gets_the_rows_of_the_last_one_wiped()
    {
        using var stage = new TestStage();
        var row = BattleLogUtility.GetLogContentActionContext(Context, NewSkill(0).Execute(Context, Foe));
        Assert.Equal((2, true, ElementType.Fire), (row.Index, row.IsSkill, row.ElementType));

        BattleLogUtility.Init();
        Assert.Same(row, BattleLogUtility.GetBlockLogContext());
        Assert.Equal((3, false, "", ""), (row.Index, row.IsSkill, row.Text, row.ResultText));
    }
}
