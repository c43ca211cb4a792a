using Quillmoor.Engine;
using Quillmoor.Protocol;
using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>How a ranking's page and the search for an opponent grow with the accounts on a server.</summary>
sealed class CrowdMeasure : IMeasure
{
    const int Calls = 1000;

    public string Name => "crowd";

    public IEnumerable<Figure> Take()
    {
        using var few = new Crowd(200);
        using var many = new Crowd(10_000);
        double page = Timing.RatioInTurn(many.ReadOwnPage, few.ReadOwnPage, Calls);
        double search = Timing.RatioInTurn(many.FindOpponent, few.FindOpponent, Calls);
        yield return new Figure("one's own page of a ranking, with 10,000 accounts to with 200", page, AtMost: 3);
        yield return new Figure("finding an opponent, with 10,000 accounts to with 200", search, AtMost: 3);
    }

    /// <summary>A server with so many accounts in its season, and a player in the middle of them.</summary>
    sealed class Crowd : IDisposable
    {
        // Above all made-up players, so that page and opponent are accounts however many there are.
        const int LowestRate = 3000;
        const int HighestRate = 5000;

        readonly DirectoryInfo data = Directory.CreateTempSubdirectory("quillmoor-");
        readonly LocalServer server;
        readonly PlainClient client;
        readonly int season;

        public Crowd(int accounts)
        {
            var clock = new ManualClock(Sandbox.UsualStart);
            server = LocalServer.Start(new ServerSettings(data.FullName, AppContext.BaseDirectory, clock, Seed: 1));
            client = new PlainClient(server.Address);
            client.LogIn(server.Veteran().PrivateKey);
            server.Player.AddAccounts(accounts, LowestRate, HighestRate);
            server.Player.SetRate((LowestRate + HighestRate) / 2);
            season = client.Post<PvpBattleShowTopResponse>("/pvpBattle/showTop").userPvpBattleSeasons[0].pvpBattleSeasonId;
        }

        public void ReadOwnPage() =>
            client.Get<PvpBattleGetRankingResponse>($"/pvpBattle/getRanking?pvpBattleSeasonId={season}&isOwn=true");

        public void FindOpponent() => client.Post<PvpBattleMatchingResponse>(
            "/pvpBattle/searchBattleTargets",
            new PvpBattleMatchingRequest { pvpBattleSeasonId = season, battleType = PvPBattleType.RATE });

        public void Dispose()
        {
            client.Dispose();
            server.Dispose();
            data.Delete(recursive: true);
        }
    }
}
