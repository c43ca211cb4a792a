namespace Quillmoor.Screens;

/// <summary>Where parties are chosen and edited: on its own from home, or laid over a quest or the lobby of ranked matches.</summary>
[Scene(SceneType.Party)]
public sealed class PartyScene : SceneBase
{
    public override IEnumerator OnSceneEnter(object? argument)
    {
        Views.Build("PartyBackdrop", Object);
        new PartyStateManager(this, FromScene(argument)).Init(PartyStateType.Init);
        yield break;
    }
}
