namespace Quillmoor.Tests;

public class CacheObjectPoolTests
{
    [Fact]
    public void A_pool_hands_out_the_first_free_copy_and_forgets_destroyed_ones()
    {
        using var game = new TestStage();
        var pool = new CacheObjectPool<CacheObject>(() => new SceneObject("Spark").Add<CacheObject>());
        Assert.Equal(2, game.Run(pool.Initialize(2)));

        CacheObject first = pool.GetCache(), second = pool.GetCache(), third = pool.GetCache();
        pool.Clear();
        first.Object.Destroy();

        Assert.Same(second, pool.GetCache());
        Assert.Equal((true, false), (second.Object.IsActive, third.Object.IsActive));
        pool.Release();
        Assert.True(second.IsDestroyed && third.IsDestroyed);
    }
}
