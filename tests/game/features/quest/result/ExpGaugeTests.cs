/*
 * Checks that an experience gauge climbs frame by frame to the server's level and exp, and reports
 * its arrival once. A small ladder of four levels is bound to a scene cell whose gauge component
 * does the moving, and the test stage advances the frames. Showing the start has to come before
 * the climb. The last test needs no cell: it checks the stamina that a player's gauge adds with
 * each rank.
 */
namespace Quillmoor.Tests;

public sealed class ExpGaugeTests : IDisposable
{
    readonly TestStage game = new();
    readonly SceneObject cell = new("Cell");
    readonly Ladder ladder = new();
    int arrivals;

    public ExpGaugeTests()
    {
        cell.Add<ContextBehaviour>().Bind(ladder);
        cell.Add<UIMonsterExpGuage>();
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Fill is exp divided by the level's need of 100 times the level: 75 of 300 gives 0.25. Each
    /// level passed flashes once, so 1 to 3 gives two. Having 100 of 100 fills the gauge without
    /// raising the level, and the last level is shown full with 0 exp.
    /// </summary>
    [Theory]
    [InlineData(1, 50, 1, 90, 0.9f, 0)]
    [InlineData(1, 50, 3, 75, 0.25f, 2)]
    [InlineData(1, 50, 1, 100, 1, 0)] // full, and one point short of a level
    [InlineData(1, 100, 1, 100, 1, 0)]
    [InlineData(3, 0, 4, 0, 1, 1)] // reaches the last level
    [InlineData(4, 0, 4, 0, 1, 0)]
    public void A_gauge_climbs_to_exactly_what_the_server_has_told(int level, int exp, int goalLevel, int goalExp, float fill, int flashes)
    {
        var shown = new List<(int, float)>();
        int flashed = 0;
        ladder.RegisterEvent(nameof(ExpContext.Full), () => { flashed++; });
        ladder.Show(new(level, exp));

        ladder.ClimbTo(new(goalLevel, goalExp), seconds: 1, () => arrivals++);
        for (int frame = 0; frame < 40; frame++)
        {
            game.Steps(1);
            shown.Add((ladder.Level, ladder.ExpRate));
        }

        // Tuples sort by level and then by fill, so this proves that the gauge does not fall back
        // in any frame, though the fill restarts on a new level.
        Assert.Equal(shown.Order(), shown);
        Assert.Equal((goalLevel, goalExp, goalLevel == Ladder.Top), (ladder.Level, ladder.Exp, ladder.IsLevelMax));
        Assert.Equal(fill, ladder.ExpRate, tolerance: 0.01f);
        Assert.Equal((flashes, 1), (flashed, arrivals));
    }

    /// <summary>
    /// Ten seconds is far longer than the few frames stepped, so only hiding or removing the cell
    /// can explain the arrival. A caller waiting for the callback would otherwise be held up.
    /// </summary>
    [Theory]
    [InlineData("hidden before")]
    [InlineData("hidden meanwhile")]
    [InlineData("removed meanwhile")]
    public void A_gauge_that_nobody_sees_arrives_at_once(string fate)
    {
        ladder.Show(new(1, 0));
        cell.SetActive(fate != "hidden before");
        ladder.ClimbTo(new(3, 30), seconds: 10, () => arrivals++);
        game.Steps(2);
        if (fate == "removed meanwhile") cell.Destroy();
        else cell.SetActive(false);

        game.Steps(2);
        Assert.Equal((3, 30, true, 1), (ladder.Level, ladder.Exp, ladder.HasRisen, arrivals));
    }

    [Theory]
    [InlineData(10, 2, 50, 40)]
    [InlineData(70, 2, 80, 40)]
    [InlineData(10, 3, 100, 50)]
    public void Each_rank_that_the_gauge_passes_adds_its_stamina_up_to_twice_the_maximum(int before, int rank, int stamina, int maximum)
    {
        SystemManager.Create(); // its header knows how fast stamina grows back
        // Maximum stamina is 30, 40, 50 and 60 for ranks 1 to 4. From 10, reaching rank 3 adds 40
        // and 50 to make 100. From 70, rank 2 would give 110, which is cut to twice 40.
        Caches.Master.UpdatePlayerRank([.. Enumerable.Range(1, 4).Select(n => new PlayerRankModel { rank = n, maxEnergy = 20 + 10 * n })]);
        var player = new IngameUserExpContext(new UserModel { rank = 1, energy = before });
        player.ShowFill(rank, 0);
        Assert.Equal((stamina, maximum), (player.CurrentStamina, player.MaxStamina));
    }

    sealed class Ladder : ExpContext
    {
        public const int Top = 4;

        /// <summary>
        /// A need of 0 is what makes level 4 the last one.
        /// </summary>
        protected override int GetNeedExp(int level) => level < Top ? 100 * level : 0;
    }
}
