namespace Quillmoor.Tests;

public class RewardLookupTests
{
    [Theory]
    [InlineData(GameObjectType.Item, 6, "own", "items/sunberry", "Sunberry", 3, 4)]
    [InlineData(GameObjectType.Item, 7, "own", "items/own", "", 1, 0)]
    [InlineData(GameObjectType.Monster, 7, "", "", "", 1, 0)]
    [InlineData(GameObjectType.GachaTicket, 7, "", "tickets/gachachiket_b", "", 0, 0)]
    [InlineData(GameObjectType.Star, 3, "", "stars/koeda", "Koeda's Star", 0, 0)]
    [InlineData(GameObjectType.Gem, 99, "", "presents/gem", "Sparkling gems", 0, 20)]
    [InlineData(GameObjectType.Gem, 1, "", "presents/gem", "Gems", 0, 25)]
    [InlineData(GameObjectType.UserExp, 1, "own", "", "", 0, 0)]
    public void A_reward_is_described_by_its_row_or_else_by_what_it_brings_along(
        GameObjectType type, int id, string ownIcon, string icon, string name, int rarity, int owned)
    {
        using var game = new TestStage();
        Caches.Master.SetItems([new() { id = 6, iconAssetName = "sunberry", nameEN = "Sunberry", rarity = 3 }]);
        Caches.Master.SetStars([new() { id = 3, iconAssetName = "koeda", nameEN = "Koeda's Star" }]);
        Caches.User.UpdateUserItems([new() { id = 7, itemId = 6, amount = 4 }]);
        Caches.User.UpdateGem(new() { freeGemCount = 5, paidAndroidGemCount = 20 });

        Assert.Equal(icon, AssetUtility.GetAssetNameByParam(type, id, ownIcon));
        Assert.Equal((name, rarity), (AssetUtility.GetNameByParam(type, id), AssetUtility.GetRarityByParam(type, id)));
        Assert.Equal(owned, UserUtility.GetGameObjectAmount(type, id));
    }
}
