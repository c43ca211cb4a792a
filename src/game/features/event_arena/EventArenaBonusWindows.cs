using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The two lists of an event's bonus monsters: those who help by fighting, and those who help by being owned.</summary>
public static class EventArenaBonusWindows
{
    public static IEnumerable<EventArenaSpecialBuffModel> SpecialBuffs =>
        Pvp.GetEventArenaSpecialBuffList().Where(buff => buff.pvpBattleEventId == Pvp.ActiveEventArena?.id);

    public static string BuffRate(float percent) => Texts.Format("EVENT_ARENA_BUFF_RATE", Shortest(percent));

    public static void OpenBonusMonsterWindow()
    {
        var window = Window(PartyTexts.BonusMonsters, "EVENT_ARENA_BUFF_INFORMATION");
        foreach (var buff in SpecialBuffs)
        {
            float[] values = Numbers(buff.values);
            if (Heading(buff.monsterId) is not { } heading || values.Length == 0) continue;
            heading.Magnification = values is [var only]
                ? BuffRate(only)
                : Texts.Format("EVENT_ARENA_BUFF_RATE_RANGE", Shortest(values.Min()), Shortest(values.Max()));
            window.Add(heading, Table("EVENT_ARENA_BUFF_TITLE", values, BuffRate));
        }

        Open(window);
    }

    public static void OpenHoldingBonusMonsterDialog()
    {
        var window = Window("HOLDING_TARGET_MONSTER", "HOLDING_BONUS_NOTE");
        foreach (var buff in Pvp.GetEventArenaHoldingMonsterBuffList())
        {
            if (Heading(buff.monsterId) is not { } heading) continue;
            window.Add(
                heading,
                Table("HOLDING_DROP_BONUS_DETAIL", Numbers(buff.dropUpPercent), DropBonus.Times),
                Table("HOLDING_RATE_BONUS_DETAIL", Numbers(buff.rateUpPercent), DropBonus.Times));
        }

        Open(window);
    }

    static QuestBonusWindowContext Window([TextKey] string title, [TextKey] string note) =>
        new() { Title = Texts.Get(title), Note = Texts.Get(note), ButtonText = Texts.Get("OK") };

    static void Open(QuestBonusWindowContext window)
    {
        if (window.List.Count > 0) Hub.OpenQuestDropBonusWIndow(window);
    }

    static QuestBonusMonsterContext? Heading(int monsterId) =>
        Master.GetMonster(monsterId) is { } species ? new() { AssetName = species.iconAssetName, MonsterName = species.GetName() } : null;

    static QuestBonusMagnificationContext Table([TextKey] string title, float[] percents, Func<float, string> describe) =>
        new(Texts.Get(title), [.. percents.Select((percent, step) => (step, describe(percent)))]);

    static float[] Numbers(string list) => [.. list.Split(',').Select(piece => WireNumber.Float(piece)).OfType<float>()];

    // A sum of fractions is seldom exact: 0.1 and 0.2 must read 30.
    static string Shortest(float percent) => percent.ToString("0.###");
}
