/*
 * Pins the arithmetic of the calculators and form checks with plain numbers, without a battle. The
 * rows sit on the edges where rounding, truncation and limits show, so a change in the order of
 * operations or in the number type makes one of them fail.
 */
namespace Quillmoor.Tests;

public class FormulaTests
{
    static readonly DateTime Now = new(2030, 1, 1, 8, 0, 0, DateTimeKind.Utc);

    [Fact]
    public void A_nature_moves_only_its_own_stat()
    {
        var nature = new MonsterNatureModel { attack = 1.1f, defense = 1f };
        // The figures fit (2 * 100 + 31 + 252 / 4) * 50 / 100 + 10 = 157. The nature multiplies
        // last and the result is cut: 157 * 1.1 = 172.7 gives 172. A missing nature changes
        // nothing.
        Assert.Equal(172, ParameterCalculator.CalculateAttack(100, 31, 252, 50, nature));
        Assert.Equal(157, ParameterCalculator.CalculateDefense(100, 31, 252, 50, nature));
        Assert.Equal(110, ParameterCalculator.CalculateSpeed(100, 0, 0, 50, nature: null));
    }

    /// <summary>
    /// With two vanguard slots, slot 0 is in front and slot 2 behind. Bonus 1 raises both attacks
    /// by 15 percent: 115, and 83.95 cut to 83. Bonus 2 raises both defenses, and its two entries
    /// compound: 10 * 1.5 * 1.25 = 18.75, cut to 18. Adding the percentages would give 17.
    /// </summary>
    [Theory]
    [InlineData(0, 115 + 83 + 20)]
    [InlineData(2, 100 + 73 + 2 * 18)]
    public void Battle_power_takes_the_bonuses_of_its_slot(int slot, int bp)
    {
        var bonuses = new FormationLevelModel { vanguardEffect = "1_15", rearguardEffect = "2_50,2_25" };
        var stats = new StatSet(Hp: 0, Attack: 100, Defense: 10, MagicAttack: 73, MagicDefense: 10, Speed: 0);
        Assert.Equal(bp, ParameterCalculator.CalculateBpWithFormationApplied(new() { vanguardNumber = 2 }, bonuses, slot, stats));
    }

    /// <summary>
    /// The rows fit (bp - 60) / 8 for 400 hp: 80 gives 2.5 and goes down to 2, 88 gives 3.5 and
    /// goes up to 4.
    /// </summary>
    [Theory]
    [InlineData(100, 5)]
    [InlineData(80, 2)]
    [InlineData(88, 4)]
    public void The_level_for_a_battle_power_rounds_halves_to_even(int bp, int level) =>
        Assert.Equal(level, ParameterCalculator.CalculateLevelByMonsterAndBP(new() { hp = 400 }, bp));

    /// <summary>
    /// One point takes 10 seconds. A started point doesn't count yet, so 203 seconds leave 79, with
    /// 3 seconds to the next; an even 200 shows a full 10. Past the full time stamina stops at 100,
    /// but the gauge runs on to 1.05.
    /// </summary>
    [Theory]
    [InlineData(200, 80, 0.8f, "03:20", "00:10")]
    [InlineData(203, 79, 0.797f, "03:23", "00:03")]
    [InlineData(-50, 100, 1.05f, "00:00", "00:00")]
    public void Stamina_follows_from_the_time_it_is_full(int secondsLeft, int stamina, float gauge, string untilFull, string untilNext)
    {
        var fullAt = Now.AddSeconds(secondsLeft);
        Assert.Equal(stamina, StaminaCalculator.CalculateCurrentStamina(100, fullAt, 10, Now));
        Assert.Equal(gauge, StaminaCalculator.CalculateStaminaGauge(fullAt, 10, 100, Now), tolerance: 0.0001f);
        Assert.Equal(untilFull, StaminaCalculator.CalculateFullRecoveryTime(fullAt, Now));
        Assert.Equal(untilNext, StaminaCalculator.CalculateNextRecoveryTime(fullAt, 10, Now));
    }

    [Fact]
    public void The_countdown_gives_days_and_hours_as_minutes() =>
        Assert.Equal("1563:04", StaminaCalculator.CalculateFullRecoveryTime(Now + new TimeSpan(1, 2, 3, 4), Now));

    /// <summary>
    /// Faults are joined, one per line. Spaces count as empty yet also towards the length, so a
    /// long run of them earns both messages. U+3164 looks blank but is a letter to .NET, so a
    /// whitespace test alone would let it pass.
    /// </summary>
    [Theory]
    [InlineData("", "未入力です。\n")]
    [InlineData("           ", "未入力です。\nユーザー名が長過ぎます。\n")]
    [InlineData("\u3164", "未入力です。\n")]
    [InlineData("0123456789", "")]
    public void A_name_has_one_to_ten_characters(string name, string fault) => Assert.Equal(fault, FormValidater.DetectUserName(name));

    [Theory]
    [InlineData("ann@moor.example", true)]
    [InlineData("ann.@moor.example", false)]
    [InlineData("ann", false)]
    public void An_address_needs_a_name_and_a_host(string address, bool isValid) =>
        Assert.Equal(isValid, FormValidater.DetectEmail(address) == "");

    /// <summary>
    /// A favourable element multiplies 30 by 1.3, an unfavourable one by 0.7. None against None
    /// counts as favourable here.
    /// </summary>
    [Theory]
    [InlineData(ElementType.Water, ElementType.Fire, 39)]
    [InlineData(ElementType.Fire, ElementType.Water, 21)]
    [InlineData(ElementType.Light, ElementType.Dark, 39)]
    [InlineData(ElementType.Grass, ElementType.Light, 30)]
    [InlineData(ElementType.None, ElementType.None, 39)]
    public void Elements_change_a_blow_of_30(ElementType attacker, ElementType target, int damage) =>
        Assert.Equal(damage, BattleCalculator.Damage(100, 50, BattleCalculator.ElementMagnification(attacker, target)));

    /// <summary>
    /// On paper 90 * 1.3 is 117, but in single precision the product falls just short and is cut to
    /// 116. A critical hit that is blocked leaves the damage unchanged.
    /// </summary>
    [Theory]
    [InlineData(90, true, false, 116)]
    [InlineData(30, false, true, 15)]
    [InlineData(30, true, true, 30)]
    public void Critical_hits_and_blocks_scale_in_single_precision(int damage, bool isCritical, bool isBlocked, int dealt) =>
        Assert.Equal(dealt, BattleCalculator.ApplyLuck(damage, isCritical, isBlocked));
}
