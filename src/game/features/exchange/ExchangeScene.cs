namespace Quillmoor.Screens;

/// <summary>The market stall, where spare things are traded for wanted ones.</summary>
[Scene(SceneType.Exchange)]
public sealed class ExchangeScene : SceneBase
{
    public override IEnumerator OnSceneEnter(object? argument)
    {
        new ExchangeStateManager(this, FromScene(argument)).Init(ExchangeStateType.Init);
        yield break;
    }
}
