using Quillmoor.Protocol;
using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>How a ranking's page and the search for an opponent grow with the accounts on a server.</summary>
sealed class CrowdMeasure : IMeasure
{
    const int Few = 200;
    const int Many = 10_000;

    // Above all made-up players, so that page and opponent are accounts on both servers. The player stands in the middle.
    const int LowestRate = 3000;
    const int HighestRate = 5000;

    public string Name => "crowd";

    public IEnumerable<Figure> Take()
    {
        var few = SecondsWith(Few);
        var many = SecondsWith(Many);
        yield return new Figure("one's own page of a ranking, with 10,000 accounts to with 200", many.Page / few.Page, AtMost: 3);
        yield return new Figure("finding an opponent, with 10,000 accounts to with 200", many.Search / few.Search, AtMost: 3);
    }

    static (double Page, double Search) SecondsWith(int accounts)
    {
        var data = Directory.CreateTempSubdirectory("quillmoor-");
        try
        {
            var clock = new Engine.ManualClock(Engine.Sandbox.UsualStart);
            using var server = LocalServer.Start(new ServerSettings(data.FullName, AppContext.BaseDirectory, clock, Seed: 1));
            using var client = new PlainClient(server.Address);
            client.LogIn(server.Veteran().PrivateKey);
            server.Player.AddAccounts(accounts, LowestRate, HighestRate);
            server.Player.SetRate((LowestRate + HighestRate) / 2);

            int season = client.Post<PvpBattleShowTopResponse>("/pvpBattle/showTop").userPvpBattleSeasons[0].pvpBattleSeasonId;
            var search = new PvpBattleMatchingRequest { pvpBattleSeasonId = season, battleType = (int)PvPBattleType.RATE };
            string page = $"/pvpBattle/getRanking?pvpBattleSeasonId={season}&pageNum=1&isOwn=true";
            return (
                Timing.Seconds(() => client.Get<PvpBattleGetRankingResponse>(page)),
                Timing.Seconds(() => client.Post<PvpBattleMatchingResponse>("/pvpBattle/searchBattleTargets", search)));
        }
        finally
        {
            data.Delete(recursive: true);
        }
    }
}
