using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

/// <summary>The ground for tests of the gacha's view models: monsters 3 to 6, each of the rarity that is its id, and one item.</summary>
public abstract class GachaTest : IDisposable
{
    protected const int ItemId = 7;

    protected TestStage Game { get; } = new(platform => platform with { Device = platform.Device with { Language = "en" } });

    protected GachaTest()
    {
        Master.SetMonsters([.. Enumerable.Range(3, 4).Select(id => new MonsterModel { id = id, rarity = id, nameEN = $"M{id}" })]);
        Master.SetItems([new() { id = ItemId, rarity = 2, nameEN = "Berry" }]);
    }

    public void Dispose() => Game.Dispose();

    protected static GachaContentModel Content(int id, int amount = 1) => new()
    {
        id = (ulong)id,
        gameObjectType = id == ItemId ? GameObjectType.Item : GameObjectType.Monster,
        gameObjectId = id,
        gameObjectAmount = amount,
    };

    protected static GachaResultModel Drawn(int id) => new() { rarity = id == ItemId ? 2 : id, gachaContent = Content(id) };
}
