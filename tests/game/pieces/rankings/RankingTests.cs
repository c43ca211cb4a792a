using Quillmoor.Desktop;

namespace Quillmoor.Tests;

/// <summary>The shared ranking window, on a ranking of 45 invented players.</summary>
[Trait("Pace", "Slow")]
public sealed class RankingTests : IDisposable
{
    readonly TestGame game = TestGame.Start(Account.Veteran);

    public RankingTests() => game.GoHome();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_own_row_stays_pinned_on_every_page_and_a_failed_call_leaves_the_page_usable()
    {
        var ranking = Open(ownPlace: 27, VersusParties.Pvp);
        Assert.Equal((1, 3, 27), (ranking.PageNum, ranking.MaxPageNum, ranking.OwnRow?.Place));
        Assert.Equal([1, 2, 3, 4], ranking.RankingContents.Take(4).Select(row => row.RankingBase));

        ranking.IsRefused = true;
        game.Do("tap Own", "wait 1s");
        Assert.Equal((1, 20), (ranking.PageNum, ranking.RankingContents.Count));

        ranking.IsRefused = false;
        game.Do("tap Own", "see \"Player 21\"", "tap Top", "see \"Player 1\"", "see \"Player 27  (you)\"");
    }

    [Fact]
    public void The_own_row_does_not_blink_when_the_tab_changes()
    {
        var ranking = Open(ownPlace: 27, VersusParties.Pvp);
        var before = ranking.RankingContents[0];
        GlobalCoroutine.Run(ranking.LoadAnew());
        while (ranking.RankingContents[0] == before)
        {
            game.Steps();
            Assert.Equal(27, ranking.OwnRow?.Place);
        }
    }

    [Fact]
    public void A_page_that_is_asked_for_right_after_a_change_of_tab_leaves_the_rows_until_it_comes()
    {
        var ranking = Open(ownPlace: 27, VersusParties.Pvp);
        GlobalCoroutine.Run(ranking.LoadAnew());
        game.Steps(5);
        ranking.FramesOfACall = 15;
        ranking.SelectPage.SafeInvoke(2);
        for (int frame = 0; frame < 15; frame++)
        {
            game.Steps();
            Assert.NotEmpty(ranking.RankingContents);
        }
    }

    [Fact]
    public void Whoever_reads_for_hours_sees_the_others_go_on_and_stays_on_the_page()
    {
        var ranking = Open(ownPlace: 27, VersusParties.Pvp);
        game.Do("tap NextPage", "see \"Player 21\"", "tap 1st PartyChange", "tap 1st PartyChange");
        ranking.Gain = 7;
        game.Do("skip 1h", "wait 1s", "see \"Defence\"");
        Assert.Equal((2, 21, 1797), (ranking.PageNum, ranking.RankingContents[0].Place, ranking.RankingContents[0].Score));
        Assert.Equal(1737, ranking.OwnRow?.Score);

        // What is on its way then doesn't come after the page for which the player has asked.
        ranking.FramesOfACall = 30;
        game.Do("skip 1h", "wait 10 frames", "tap Top", "wait 2s");
        Assert.Equal((1, 1), (ranking.PageNum, ranking.RankingContents[0].Place));
    }

    [Theory]
    [InlineData(3, 15)]
    [InlineData(1, 5)]
    public void A_row_goes_round_its_types_of_party_and_a_player_without_a_place_is_not_listed(int partiesOfAType, int faces)
    {
        var ranking = Open(ownPlace: 0, partiesOfAType == 3 ? VersusParties.Pvp : VersusParties.EventArena);
        Assert.True(ranking.OwnRow?.IsUnranked);
        Assert.DoesNotContain(ranking.RankingContents, row => row.IsOwn);

        var first = ranking.RankingContents[0];
        foreach (var (label, members) in new[] { ("Attack 2", 0), ("Defence", 0), ("Attack 1", 4) })
        {
            game.Do("tap 1st PartyChange");
            Assert.Equal((label, faces), (first.PartyChangeButtonText, first.Monsters.Count));
            Assert.Equal(members, first.Monsters.Count(face => !face.IsEmpty));
        }
    }

    [Fact]
    public void Others_without_a_place_stand_at_the_end_and_never_in_the_readers_bar()
    {
        var ranking = Open(ownPlace: 27, VersusParties.EventArena, hasStranger: true);
        Assert.Equal((0, false), (ranking.RankingContents[^1].Place, ranking.RankingContents[^1].IsOwn));
        Assert.Equal(27, ranking.OwnRow?.Place);
    }

    [Fact]
    public void The_longest_name_is_shown_whole_beside_a_party_and_its_button()
    {
        var ranking = Open(ownPlace: 27, VersusParties.EventArena);
        string name = new string('あ', FormValidater.MaxUserNameLength) + "  (you)";
        ranking.OwnRow!.UserName = name;
        game.Steps();
        var shown = Canvas.Current.Layers.SelectMany(layer => layer.SelfAndDescendants()).Select(each => each.Get<IReadable>())
            .Single(words => words?.PlainText == name);
        Assert.False(shown!.IsCut);
    }

    InventedRanking Open(int ownPlace, VersusParties parties, bool hasStranger = false)
    {
        var ranking = SystemManager.Instance.OverContentParent.OpenWindow(new InventedRanking(ownPlace, parties, hasStranger));
        GlobalCoroutine.Run(ranking.LoadAnew());
        game.Do("wait for OwnRow", "wait 1s");
        return ranking;
    }

    sealed class InventedRanking(int ownPlace, VersusParties parties, bool hasStranger) : RankingContext(GlobalCoroutine.Instance)
    {
        const int Players = 45, OnAPage = 20;

        public bool IsRefused { get; set; }
        public int FramesOfACall { get; set; } = 1;
        public int Gain { get; set; }

        protected override bool ListsUnrankedOthers => hasStranger;

        protected override IEnumerator Fetch(PageCalls calls, int pageNum, bool isOwn, Action<RankingPage> show)
        {
            yield return new WaitForFrames(FramesOfACall);
            if (IsRefused) yield break;

            int number = isOwn ? PagesFor(ownPlace, OnAPage) : pageNum;
            var places = Enumerable.Range(1, Players).Skip((number - 1) * OnAPage).Take(OnAPage).Reverse();
            if (ownPlace == 0 || hasStranger) places = places.Append(0);
            show(new RankingPage(number, PagesFor(Players, OnAPage), [.. places.Select(Row)]));
        }

        RankingRowContext Row(int place) => new PvpMainMenuRankingContentContext(
            new RankingModel
            {
                ranking = place,
                userName = $"Player {place}",
                rate = 2000 - 10 * place + Gain,
                color = Math.Max(6 - place / 2, 1),
                isOwn = place == ownPlace,
                partyList = [new() { partyType = parties.Attack1, partyMonsterIdList = [1, 2, 0, 4, 5] }],
            },
            parties);
    }
}
