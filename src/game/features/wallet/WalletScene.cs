namespace Quillmoor.Screens;

/// <summary>The token monsters by wallet, and the choice of which of them are in the box.</summary>
[Scene(SceneType.Wallet)]
public sealed class WalletScene : SceneBase
{
    public override IEnumerator OnSceneEnter(object? argument)
    {
        Views.Build("WalletBackdrop", Object);
        new WalletStateManager(this).Init(WalletStateType.Init);
        yield break;
    }
}
