using Quillmoor.Api;
using Quillmoor.DataBind;
using Quillmoor.Engine;
using Quillmoor.Protocol;
using Quillmoor.Screens;
using Quillmoor.Shell;

namespace Quillmoor.Desktop;

/// <summary>What it costs to filter and sort a very full box and show its first page, and whether the frames go on meanwhile.</summary>
sealed class MonsterListMeasure : IMeasure
{
    const int Monsters = 2000, Loads = 60;

    static readonly SortType[] Orders = [SortType.BP, SortType.Name, SortType.Attack];

    public string Name => "box";

    public IEnumerable<Figure> Take()
    {
        // In Japanese, whose names are the slower ones to compare.
        using var game = new TestGame(new PlaySetup { Account = Account.Veteran, Page = Boot.EmptyPage, Languages = ["ja"] });
        game.LogInQuickly();
        var owned = Invent();
        Caches.User.SetUserMonsters(owned);
        var editor = new QuestPartyEditContext(SystemManager.Instance, partyNumber: 1, quest: null);
        SystemManager.Instance.ContentParent.OpenWindow(editor);
        var list = editor.List;
        list.Filter = new() { FilterRarity = RarityFlag.One | RarityFlag.Two | RarityFlag.Three | RarityFlag.Four | RarityFlag.Five };

        foreach (var order in Orders)
        {
            list.SortKey = order;
            double ratio = Timing.RatioInTurn(() => Load(game, list), () => SortAndBind(game, list, owned), Loads);
            yield return new Figure($"2,000 monsters by {order}, against a bare sort and binding a page", ratio, AtMost: 3);
        }

        foreach (var order in Orders) KeepFaces(order, list.Filter);
        Renderer.Current.AttachOwnPixels();
        game.Steps(Time.UsualFrameRate);

        // The first load in each order warms the drawing up.
        var loads = Enumerable.Range(0, Loads).Select(round => Frames(game, list, Orders[round % Orders.Length]).Max());
        List<double> slowest = [.. loads.Skip(Orders.Length).Order()];
        const double Percent = 100.0 * Time.UsualFrameRate;
        yield return new Figure("the slowest frame of a load, share of its time: the median", Percent * slowest[slowest.Count / 2], "%");
        yield return new Figure("the slowest of all", Percent * slowest[^1], "%", AtMost: 100);
    }

    static List<UserMonsterModel> Invent()
    {
        var species = Caches.Master.Monsters;
        var chance = new Random(1);
        return
        [
            .. Enumerable.Range(1, Monsters).Select(id => new UserMonsterModel
            {
                id = (ulong)id, monsterId = species[chance.Next(species.Count)].id, isInMonsterBox = true,
                level = 1, skillLevel = 1, nature = chance.Next(1, 10), bp = chance.Next(100, 9000), attack = chance.Next(10, 900),
            }),
        ];
    }

    /// <summary>A page off the screen keeps its faces in memory. The sandbox would wait for their decoding; a window doesn't.</summary>
    static void KeepFaces(SortType order, MonsterFilter filter)
    {
        var page = new MonsterListContext(SystemManager.Instance, new SortMenu([order], nameof(KeepFaces)), new()) { Filter = filter };
        Views.Load("PartyMonsterList", page, new SceneObject("Faces") { At = new Place(-2000, 0) });
        page.Load();
    }

    static void Load(TestGame game, MonsterListContext list)
    {
        bool isShown = false;
        list.Load(() => isShown = true);
        while (!isShown) game.Steps();
    }

    static void SortAndBind(TestGame game, MonsterListContext list, List<UserMonsterModel> owned)
    {
        var page = owned.OrderByDescending(monster => monster.bp).ToList().Take(MonsterListContext.COUNT_PER_PAGE);
        list.Cells.Refill(page.Select(monster => new QuestMonsterBoxListContentContext(new(monster), list.SortKey.SortType)));
        game.Steps();
    }

    /// <summary>The seconds that each frame of a load takes. Unlike a window, the sandbox waits for the worker in one.</summary>
    static List<double> Frames(TestGame game, MonsterListContext list, SortType order)
    {
        bool isShown = false;
        list.SortKey = order;
        List<double> frames = [Timing.Once(() => list.Load(() => isShown = true))];
        while (!isShown) frames.Add(game.TimedStep());
        frames.Add(game.TimedStep());
        return frames;
    }
}
