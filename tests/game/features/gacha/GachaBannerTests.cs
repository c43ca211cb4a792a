using Quillmoor.Server;

namespace Quillmoor.Tests;

public sealed class GachaBannerTests
{
    [Fact]
    public void Every_monster_on_a_banner_is_one_that_its_gacha_gives()
    {
        string folder = Path.Combine(AppContext.BaseDirectory, "content");
        var content = GameContent.Load(folder, DateTimeOffset.UnixEpoch);
        var banners = Csv.Parse(File.ReadAllText(Path.Combine(folder, "recipes", "banners.csv")), "banners.csv");
        int castColumn = banners[0].Cells.ToList().IndexOf("cast");

        Assert.All(content.Gachas.Gachas, gacha =>
        {
            var given = content.Gachas.Lottery(gacha.lottery).Lots
                .Where(lot => lot.Reward.Kind == GameObjectType.Monster)
                .Select(lot => content.Monsters.Species[lot.Reward.Id].modelAssetName);
            string[] cast = banners.Single(banner => banner.Cells[0] == "gacha/" + gacha.row.bannerAssetName).Cells[castColumn].Split(' ');

            Assert.Empty(cast.Where(member => !member.Contains('/')).Except(given));
        });
    }
}
