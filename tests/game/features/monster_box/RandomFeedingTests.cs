/*
 * Compares the forecast of the feeding page with what the local server really does, over many
 * random meals. Each round gives monsters on the server, fetches box and parties, lets
 * ChooseAtRandom fill a page for a random target and sends that choice as a request. The forecast
 * stays on the page, while the answer updates the target in the cache, so both can be compared
 * afterwards.
 */
using Quillmoor.Desktop;
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

public sealed class RandomFeedingTests
{
    const int Feedings = 200;

    [Fact]
    public void The_server_brings_what_the_page_has_forecast_or_after_a_great_success_more()
    {
        using var game = new TestGame(new PlaySetup { Account = Account.Veteran, Page = Boot.EmptyPage });
        game.LogInQuickly();
        game.Server.Player.Give("Gold 9000000");
        // The fixed seed makes the choices of the test repeat from run to run.
        var chance = new Random(3);
        // Only 18 species are drawn from, so kin turn up often enough for limit breaks.
        int[] species = [.. Master.Monsters.Where(row => !row.isToken).Take(18).Select(row => row.id)];
        int plain = 0, limitBreaks = 0;

        for (int round = 0; round < Feedings; round++)
        {
            for (int i = 0; i < 4; i++) game.Server.Player.GiveMonster(species[chance.Next(species.Length)], chance.Next(1, 45));
            // What was given on the server is unknown to the game until the box is fetched again.
            game.Await("the box", new GetAllUserMonsterApi().SendRequest());
            game.Await("the parties", new MonsterPartyListApi { Request = { partyType = "0,1,3,4" } }.SendRequest());
            var target = User.GetUserMonsterList().Where(monster => !monster.isStar).OrderBy(_ => chance.Next()).First();
            var page = ChooseAtRandom(game, target, chance);
            // Such rounds are skipped without a count, so fewer than 200 meals are compared.
            if (!page.CanGrow || target.level >= page.Level.MaxLevel) continue;

            int gold = game.Server.Player.Count("Gold");
            var grow = new MonsterGrowMonsterApi
            {
                Request =
                {
                    targetUserMonsterId = target.id,
                    materialUserMonsterIds = page.GetSelectedUserMonsterIds(),
                },
            };
            game.Await("the meal", grow.SendRequest());

            Assert.Equal((gold - page.Cost, page.Level.MaxLevel), (grow.Answer.gold, target.MaxLevel));
            if (page.IsExistLimitOverPerformance) limitBreaks++;
            // A great success brings more than the forecast, so only a range can be checked, and
            // the round does not count as plain.
            if (grow.Answer.successType == MonsterGrowSuccessType.GreatSuccess)
            {
                Assert.InRange(target.level, page.Level.AfterLevel, page.Level.MaxLevel);
                continue;
            }

            Assert.Equal((page.Level.AfterLevel, page.Level.Exp, page.Stats.AfterBP), (target.level, target.exp, target.bp));
            Assert.Equal(
                page.Stats.Lines.Select(line => line.AfterText),
                Enumerable.Range(0, StatSet.Count).Select(i => $"{StatSet.Of(target)[i]}"));
            plain++;
        }

        // Guards against a run that skips nearly everything: at least 101 plain meals and 11 limit
        // breaks are required.
        Assert.True(plain > Feedings / 2 && limitBreaks > 10, $"Only {plain} plain feedings and {limitBreaks} limit breaks were compared.");
    }

    static MonsterGrowContext ChooseAtRandom(TestGame game, UserMonsterModel target, Random chance)
    {
        var page = new MonsterGrowContext(SystemManager.Instance, target, kinInBox: 2);
        page.Open();
        // Kin come first, because they can lift the cap and so make room for strangers.
        foreach (string tab in new[] { "SelectSameMonsterTab", "SelectOtherMonsterTab" })
        {
            page.Invoke(tab);
            game.Steps(3);
            // Takes 0 to 3 cells of each tab. At the cap only kin are still tapped, and only while
            // limit breaks are left. OrderBy has buffered the cells by then, so a tap cannot
            // disturb the loop.
            foreach (var cell in page.List.Cells.OrderBy(_ => chance.Next()).Take(chance.Next(4)))
                if (!page.Level.IsLevelMax || cell.IsSameMonsterId && !page.LimitOver.IsLimitOverMax) page.List.Invoke("SelectCell", cell);
        }
        return page;
    }
}
