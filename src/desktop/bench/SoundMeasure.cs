using Quillmoor.Core;

namespace Quillmoor.Desktop;

/// <summary>
/// What a player hears in the places where most time is spent. The recordings stay beside the program, to be listened to.
/// </summary>
sealed class SoundMeasure : IMeasure
{
    /// <summary>
    /// In LUFS. Portable games lie at -18, those for the living room at -24. A battle is as loud as it can be: effects stand out from its
    /// tune by some 5 dB, and if all were 2 dB louder, their peaks would be rounded off more often than is allowed. A menu is calmer.
    /// </summary>
    const double Menus = -20, Battles = -17, Tolerance = 1.5, LoudestSecond = -10;

    /// <summary>In decibels. Nothing in a battle is louder than its end.</summary>
    const double Triumph = 1.5;

    const int DungeonsEnd = 5;

    /// <summary>Without a page the game starts as for a player, with its title.</summary>
    static readonly (string Name, double Level, string? Page, Action<TestGame> Play)[] Scenes =
    [
        ("home", Menus, null, game =>
        {
            game.GoHome();
            game.Do("wait 1m", "tap 1st Pet", "tap MonsterBox", "wait 5s", "tap Back", "wait 5s");
            game.Do("tap Book", "wait 5s", "tap Back", "wait 1m");
        }),
        ("quest", Battles, Boot.EmptyPage, game => Fight(game, DungeonsEnd - 1)),
        ("boss", Battles, Boot.EmptyPage, game => Fight(game, DungeonsEnd)),
        ("match", Battles, Boot.EmptyPage, game =>
        {
            game.Server.Player.SetRate(1000);
            game.StartMatch();
            game.Do("wait for #DUEL_FIGHTING", "tap AutoChange", "wait 5m for #DUEL_BEATEN", "wait 9m for Onwards", "wait 5s");
        }),
        ("gacha", Menus, null, game =>
        {
            game.GoHome();
            game.Do("tap Gacha", "wait 30s", "tap 2nd Detail", "tap DrawTen", "tap Yes", "wait 5s");
            game.Do("tap Start", "tap OK until Result", "wait 30s");
        }),
        ("feeding", Menus, null, game =>
        {
            game.Server.Player.Give("Monster:146 90");
            game.Server.Player.Give("Monster:7");
            game.GoHome();
            game.Do("wait 20s", "tap MonsterBox", "tap 1st Cell", "tap Grow");
            game.Do("tap ChooseAll", "tap Feed", "tap Yes", "tap Skip", "wait 20s");
        }),
        ("repeat", Battles, null, game =>
        {
            game.Server.Player.SetStamina(99);
            game.GoHome();
            game.RepeatQuest(1);
            game.Wait(TimeSpan.FromMinutes(2));
        }),
    ];

    public string Name => "sound";

    public IEnumerable<Figure> Take()
    {
        string folder = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "recordings")).FullName;
        foreach (var (name, level, page, play) in Scenes)
        {
            using var recorder = new SoundRecorder(Path.Combine(folder, $"{name}.wav"));
            using (var game = new TestGame(new PlaySetup { Account = Account.Veteran, Page = page, Recorder = recorder })) play(game);

            var loudness = recorder.Loudness;
            yield return new Figure($"{name}: loudness", loudness.Whole, "LUFS", level + Tolerance, level - Tolerance);
            yield return new Figure($"{name}: its loudest second", loudness.LoudestSecond.Lufs, "LUFS", AtMost: LoudestSecond);
            yield return new Figure($"{name}: rounded off", 1e6 * loudness.LimitedSamples / loudness.Samples, "of 1M", AtMost: 10);
            if (name is "quest" or "boss" or "match")
                yield return new Figure($"{name}: the fanfare above what came before", recorder.RiseTo(SEType.Clear), "dB", AtLeast: Triumph);
            yield return new Figure($"{name}: the shortest time from a sound to its next copy", recorder.ShortestRepeat, "s", AtLeast: 0.1);
        }
    }

    static void Fight(TestGame game, int questId)
    {
        game.StartQuest(questId, partyNumber: 2).FightToTheEnd(() => game.Steps());
        game.Wait(TimeSpan.FromSeconds(5));
    }
}
