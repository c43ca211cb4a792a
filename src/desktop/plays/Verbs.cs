using System.Globalization;
using System.Numerics;
using Quillmoor.Api;
using Quillmoor.Engine;
using Quillmoor.Protocol;
using Quillmoor.Server;
using Quillmoor.Shell;

namespace Quillmoor.Desktop;

/// <summary>Everything that a line of a play can say. The first pattern that fits is the one meant.</summary>
static class Verbs
{
    static readonly TimeSpan LongPress = TimeSpan.FromSeconds(0.7);
    static readonly TimeSpan Glance = TimeSpan.FromSeconds(2);

    /// <summary>What may stand at the head of a play, before the game starts.</summary>
    public static readonly (string Pattern, Func<PlaySetup, Sentence, PlaySetup> Apply)[] Settings =
    [
        ("account WORD", (setup, line) => setup with { Account = line.Choice<Account>() }),
        ("language WORD", (setup, line) => setup with { Languages = [LanguageOf(line.Word())] }),
        ("language WORD and WORD", (setup, line) => setup with { Languages = [LanguageOf(line.Word(0)), LanguageOf(line.Word(1))] }),
        ("seed NUMBER", (setup, line) => setup with { Seed = line.Number() }),
        ("date WORD", (setup, line) => setup with { Date = DateOf(line.Word()) }),
        ("window NUMBER NUMBER", (setup, line) => setup with { Window = (line.Number(0), line.Number(1)) }),
        ("window NUMBER NUMBER covered by NUMBER and NUMBER", (setup, line) => setup with
        {
            Window = (line.Number(0), line.Number(1)),
            CoveredEdges = new(0, line.Number(2), 0, line.Number(3)),
        }),
        ("open WORD", (setup, line) => setup with { Page = line.Word() }),
        ("for developers", (setup, _) => setup with { IsForDevelopers = true }),
    ];

    public static readonly (string Pattern, Action<TestGame, Sentence> Do)[] Steps =
    [
        ("tap at NUMBER NUMBER", (game, line) => game.Hand.TapAt(PointOf(line))),
        ("tap TARGET", (game, line) => game.Hand.Tap(line.Target())),
        ("tap TARGET if there", (game, line) => game.Hand.TapIfThere(line.Target())),
        ("tap TARGET until it is gone", (game, line) => game.Hand.TapAway(line.Target())),
        ("tap TARGET until TARGET", (game, line) => game.Hand.TapUntil(line.Target(0), line.Target(1))),
        ("point at NUMBER NUMBER", (game, line) => game.Hand.PointAt(PointOf(line))),
        ("point at TARGET", (game, line) => game.Hand.PointAt(line.Target())),
        ("hold TARGET", (game, line) => game.Hand.Hold(line.Target(), LongPress)),
        ("hold TARGET for TIME", (game, line) => game.Hand.Hold(line.Target(), line.Time())),
        ("drag TARGET by NUMBER NUMBER", (game, line) => game.Hand.Drag(line.Target(), PointOf(line))),
        ("drag TARGET to TARGET", (game, line) => game.Hand.Drag(line.Target(0), line.Target(1))),
        ("hold and drag TARGET to TARGET", (game, line) => game.Hand.Drag(line.Target(0), line.Target(1), LongPress)),
        ("scroll TARGET by NUMBER", (game, line) => game.Hand.Wheel(line.Target(), line.Number())),
        ("fidget NUMBER times", (game, line) => new Fidget(game, onBadLine: false).Play(line.Number())),
        ("fidget NUMBER times on a bad line", (game, line) => new Fidget(game, onBadLine: true).Play(line.Number())),
        ("fidget NUMBER times behind WORD", (game, line) => new Fidget(game, onBadLine: false, line.Word()).Play(line.Number())),
        ("fidget NUMBER times behind WORD on a bad line",
            (game, line) => new Fidget(game, onBadLine: true, line.Word()).Play(line.Number())),
        ("type TEXT", (game, line) => game.Hand.Type(line.Word())),
        ("type TEXT or TEXT", (game, line) => game.Hand.Type(line.Word(PlayerLanguage.Current == LanguageType.En ? 0 : 1))),
        ("type the veteran's key", (game, _) => game.Hand.Type(game.Server.Veteran().PrivateKey)),
        ("type the key of a wallet with monster NUMBER", (game, line) => game.Hand.Type(game.Server.Player.MakeWalletWith(line.Number()))),
        ("press WORD", (game, line) => game.Hand.Press(line.Choice<Key>())),

        ("see TARGET", (game, line) => game.WaitFor(line.Target(), Glance)),
        ("see TARGET on", (game, line) => game.WaitUntil($"{line.Target()} to be on", () => Eyes.SeeOn(line.Target()) == true, Glance)),
        ("see TARGET off", (game, line) => game.WaitUntil($"{line.Target()} to be off", () => Eyes.SeeOn(line.Target()) == false, Glance)),
        ("read TARGET as TEXT", (game, line) => game.Read(line.Target(), line.Word())),
        ("don't see TARGET", (_, line) => Insist(!Eyes.See(line.Target()), $"{line.Target()} can be seen.")),
        ("can't tap TARGET", (game, line) => Insist(!game.Hand.CanTap(line.Target()), $"{line.Target()} can be tapped.")),
        ("the browser shows TEXT",
            (game, line) => Insist(game.BrowserAddress.Contains(line.Word()), $"The browser shows '{game.BrowserAddress}'.")),
        ("have been in every scene",
            (game, _) => Insist(!game.UnseenScenes().Any(), $"Not yet in {string.Join(", ", game.UnseenScenes())}.")),
        ("wait for TARGET", (game, line) => game.WaitFor(line.Target())),
        ("wait for scene WORD", (game, line) => game.WaitForScene(line.Choice<SceneType>())),
        ("wait TIME for TARGET", (game, line) => game.WaitFor(line.Target(), line.Time())),
        ("wait until TARGET is gone", (game, line) => game.WaitUntil($"{line.Target()} to go", () => !Eyes.See(line.Target()))),
        ("wait TIME", (game, line) => game.Wait(line.Time())),
        ("wait NUMBER frames", (game, line) => game.Steps(line.Number())),
        ("skip TIME", (game, line) => game.Skip(line.Time())),

        ("picture WORD", (game, line) =>
        {
            game.Camera.Take(FileOf(line));
            game.Agreement.Check();
        }),
        ("strip WORD NUMBER every NUMBER frames", (game, line) => game.Camera.TakeStrip(FileOf(line), line.Number(0), line.Number(1))),
        ("strips WORD NUMBER every NUMBER frames of each TARGET",
            (game, line) => game.Camera.TakeStrips(FileOf(line), Eyes.Candidates(line.Target()), line.Number(0), line.Number(1))),

        ("restart", (game, _) => game.Restart()),
        ("restart on a new machine", (game, _) => game.Restart(onNewMachine: true)),
        ("change to the other machine", (game, _) => game.ChangeMachines()),
        ("restart with the clock TIME ahead", (game, line) => game.RestartWithClock(line.Time())),
        ("restart with the clock TIME behind", (game, line) => game.RestartWithClock(-line.Time())),
        ("restart without TEXT", (game, line) => RestartAfter(game, File.Delete, FileOf(line))),
        ("restart with half of TEXT", (game, line) => RestartAfter(game, CutInHalf, FileOf(line))),
        ("stop the server", (game, _) => game.StopServer()),
        ("start the server", (game, _) => game.StartServer()),

        ("fail WORD with WORD", (game, line) => game.Server.Faults.Set(line.Word(), FaultOf(line))),
        ("fail WORD with WORD NUMBER times", (game, line) => game.Server.Faults.Set(line.Word(), FaultOf(line), line.Number())),
        ("fail WORD with WORD always", (game, line) => game.Server.Faults.Set(line.Word(), FaultOf(line), Faults.Always)),
        ("fail WORD with WORD code NUMBER", (game, line) => game.Server.Faults.Set(line.Word(), FaultOf(line, line.Number()))),
        ("expect a refusal", (game, _) => game.ExpectedRefusals++),
        ("delay WORD by TIME", (game, line) => game.Server.Faults.Set(line.Word(), new Fault.Slow(line.Time()))),
        ("delay the answer of WORD by TIME", (game, line) => game.Server.Faults.Set(line.Word(), new Fault.Late(line.Time()))),
        ("mend the server", (game, _) => game.Server.Faults.Clear()),
        ("fill the disk", (game, _) => game.Server.Player.SetDiskFull(true)),
        ("free the disk", (game, _) => game.Server.Player.SetDiskFull(false)),
        ("log out", (game, _) => game.Server.Player.LogOut()),

        ("give TEXT", Arranged((player, line) => player.Give(line.Word()))),
        ("set TEXT", Arranged((player, line) => player.Set(line.Word()))),
        ("set stamina NUMBER", Arranged((player, line) => player.SetStamina(line.Number()))),
        ("send present TEXT", Arranged((player, line) => player.SendPresent(line.Word()))),
        ("set rate NUMBER", Arranged((player, line) => player.SetRate(line.Number()))),
        ("set match energy NUMBER", Arranged((player, line) => player.SetMatchEnergy(line.Number()))),
        ("set arena rate NUMBER", Arranged((player, line) => player.SetArenaRate(line.Number()))),
        ("set arena energy NUMBER", Arranged((player, line) => player.SetArenaEnergy(line.Number()))),
        ("form a quest party of TEXT", Arranged((player, line) => player.FormQuestParty(line.Word()))),
        ("form an arena party", Arranged((player, _) => player.FormArenaParty())),
        ("form match parties", Arranged((player, _) => player.FormMatchParties())),
        ("add NUMBER friends", Arranged((player, line) => player.AddFriends(line.Number()))),
        ("add NUMBER friend requests", Arranged((player, line) => player.AddFriends(line.Number(), accepted: false))),
        ("fill the box", Arranged((player, _) => player.FillBox())),
        ("fill the box but for NUMBER", Arranged((player, line) => player.FillBox(roomLeft: line.Number()))),
        ("lay TEXT in nest NUMBER", Arranged((player, line) => player.LayEgg(line.Word(), line.Number()))),
        ("clear quest NUMBER", Arranged((player, line) => player.ClearQuest(line.Number()))),
        ("clear the road before quest NUMBER", Arranged((player, line) => player.ClearRoadBefore(line.Number()))),
        ("start quest NUMBER", (game, line) => game.StartQuest(line.Number())),
        ("start quest NUMBER with party NUMBER", (game, line) => game.StartQuest(line.Number(0), line.Number(1))),
        ("start the last quest of dungeon NUMBER", (game, line) => game.StartLastQuestOf(line.Number())),
        ("start a match", (game, _) => game.StartMatch()),
        ("start a free match", (game, _) => game.StartMatch(PvPBattleType.FREE)),
        ("search until TEXT is found", (game, line) => game.SearchUntilFound(line.Word())),
        ("own NUMBER TEXT", (game, line) => InsistOn(game, line.Number(), game.Server.Player.Count(line.Word()))),
        ("own NUMBER monsters", (game, line) => InsistOn(game, line.Number(), game.Server.Player.Monsters.Length)),
        ("note the page", (game, _) => game.Impression = Impression.Of(game)),
        ("the page is as noted", (game, _) => game.Impression.Compare(game)),
        ("note the books", (game, _) => game.Audit = new AutoPlayAudit(game.Server)),
        ("the panel agrees with the books", (game, _) => game.Audit.Check()),
    ];

    static void Insist(bool holds, string otherwise)
    {
        if (!holds) throw new PlayFailure(otherwise);
    }

    /// <summary>A play may come from a stranger: it reaches nothing outside its own folders.</summary>
    static string FileOf(Sentence line)
    {
        string name = line.Word();
        Insist(!Path.IsPathRooted(name) && !name.Contains(".."), $"'{name}' leads out of the play's folder.");
        return name;
    }

    static void RestartAfter(TestGame game, Action<string> damage, string pattern)
    {
        bool hasAny = false;
        game.RestartAfter(file =>
        {
            damage(file);
            hasAny = true;
        }, pattern);
        Insist(hasAny, $"There was no {pattern}.");
    }

    static void CutInHalf(string file) => File.WriteAllBytes(file, File.ReadAllBytes(file)[..(int)(new FileInfo(file).Length / 2)]);

    static void InsistOn(TestGame game, int expected, int stored)
    {
        Insist(stored == expected, $"The server has {stored}.");
        game.Agreement.Check();
    }

    static Action<TestGame, Sentence> Arranged(Action<Arrange, Sentence> change) =>
        (game, line) => game.Agreement.Arrange(player => change(player, line));

    static Fault FaultOf(Sentence line, int code = 0) => line.Word(1) switch
    {
        "refused" => new Fault.Refused(),
        "cut" => new Fault.Cut(),
        "garbage" => new Fault.Garbage(),
        _ => new Fault.Error(line.Choice<ErrorType>(1), code),
    };

    static string LanguageOf(string word) => Launch.Languages.Contains(word)
        ? word
        : throw new PlayFailure($"'{word}' is none of: {string.Join(", ", Launch.Languages)}.");

    static Vector2 PointOf(Sentence line) => new(line.Number(0), line.Number(1));

    static DateTimeOffset DateOf(string word) =>
        DateTimeOffset.TryParse(word, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var date)
            ? date.ToUniversalTime()
            : throw new PlayFailure($"'{word}' is no date like 2030-01-01T08:00Z.");
}
