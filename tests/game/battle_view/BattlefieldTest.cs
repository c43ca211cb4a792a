namespace Quillmoor.Tests;

/// <summary>The hero and the foe of <see cref="BattleTest"/>, standing on a real battlefield.</summary>
public abstract class BattlefieldTest : BattleTest, IDisposable
{
    protected BattlefieldTest()
    {
        Stage.Provide<ISpriteSource>(BuiltInPictures.Instance);
        SystemManager.Create();
        var land = new BattleFieldContext();
        Views.Load("BattleField", land, new SceneObject("Scene"));
        Game.Steps();
        Holder = land.GetHolder();
        Field = new BattleVisualController(Context, Holder);
        HeroView = Field.CreateMonster(new MonsterViewContext(), Hero);
        FoeView = Field.CreateMonster(new MonsterViewContext(), Foe);
        Game.Steps();
    }

    protected TestStage Game { get; } = new(platform => platform with { Http = new ScriptedNetwork() });
    protected BattleVisualHolder Holder { get; }
    protected BattleVisualController Field { get; }
    protected MonsterView HeroView { get; }
    protected MonsterView FoeView { get; }

    public void Dispose() => Game.Dispose();
}
