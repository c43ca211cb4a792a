/*
 * Works out a monster's dates and height and, for a token monster, how far its bond has come. Show
 * does it all in one pass and stops after the height if the monster is no token. Progress is the
 * days since the catch measured against the days that the current level needs, unless the level is
 * already at the configured cap.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>A monster's time with the player: since when it is there, and for a token monster the bond that grows with the days.</summary>
public sealed partial class BondContext : Context
{
    [PropertyName] public partial DateTime BornOn { get; set; }
    [PropertyName] public partial DateTime GetOn { get; set; }
    [PropertyName] public partial int Height { get; set; }

    [PropertyName] public partial string PlayerName { get; set; } = "";
    [PropertyName] public partial int HoldingPeriod { get; set; }
    [PropertyName] public partial int KizunaLevel { get; set; }

    /// <summary>The days that count towards the next level.</summary>
    [PropertyName] public partial int KizunaExperiencePoint { get; set; }

    [PropertyName] public partial float KizunaExperiencePointRate { get; set; }
    [PropertyName] public partial bool IsKizunaExperiencePointMax { get; set; }
    [PropertyName("ATTENTION_MESSAGE_OF_MAX")] public partial string MessageOfMax { get; set; } = "";
    [PropertyName("ATTENTION_MESSAGE_OF_NOT_MAX")] public partial string MessageOfNotMax { get; set; } = "";

    public void Show(UserMonsterModel monster)
    {
        // Without a readable time the catch counts as now, which gives a holding period of 0 days.
        // The value stays in UTC for that subtraction and is converted only for display.
        var caughtAt = WireTime.Parse(monster.caughtAt) ?? Time.UtcNow;
        GetOn = caughtAt.ToLanguageTime();
        BornOn = (WireTime.Parse(monster.bornAt) ?? caughtAt).ToLanguageTime();
        Height = monster.size > 0 ? monster.size : monster.Species.size; // 0 in games of before monsters were measured
        // For other monsters the bond properties are left as they were.
        if (!monster.isToken) return;

        // At least 1, because the rate divides by it: a need of 0 days would give 0 / 0, which is
        // not a number.
        int needDays = Math.Max(1, Master.GetMonsterKizunaLevelNeedDays(monster.Species.kizunaLevelGroupId, monster.kizunaLevel));
        bool isAtCap = monster.kizunaLevel >= Master.GetOperationConfigIntValue("KIZUNA_LEVEL_MAX");
        PlayerName = User.User.name;
        // Whole days only; a catch time ahead of this clock gives 0 and not a negative count.
        HoldingPeriod = Math.Max(0, (Time.UtcNow - caughtAt).Days);
        KizunaLevel = monster.kizunaLevel;
        // Stops at the need: with 10 days needed, 4 days held give 4 and a rate of 0.4, and 12
        // days give 10 and a rate of 1.
        KizunaExperiencePoint = Math.Min(needDays, HoldingPeriod);
        // Full for either of two reasons, the level cap or enough days, and MessageOfMax tells
        // which one it is.
        IsKizunaExperiencePointMax = isAtCap || KizunaExperiencePoint == needDays;
        KizunaExperiencePointRate = isAtCap ? 1 : (float)KizunaExperiencePoint / needDays;
        MessageOfMax = Texts.Get(isAtCap ? MonsterTexts.BondAtCap : MonsterTexts.BondDeepensDaily);
        MessageOfNotMax = Texts.Format(MonsterTexts.BondStartsOnDay, needDays);
    }
}
