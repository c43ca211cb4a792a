/*
 * Shows whether one monster is locked and has the server flip that. Show picks the monster, a
 * press starts Turn, and Tell takes over the state that the answer carries, so the lock isn't
 * changed ahead of the server. Tell then shows a message for a moment and hands the answered
 * monster to Changed.
 */
namespace Quillmoor.Screens;

/// <summary>A monster's lock, which the server turns, and the short message that follows.</summary>
public sealed partial class LockContext : Context
{
    const float MessageSeconds = 1.5f;

    ulong userMonsterId;
    Tween? message;

    [PropertyName] public partial bool IsLocked { get; set; }
    [PropertyName] public partial bool IsLockProcessing { get; set; }
    [PropertyName] public partial bool ShowDialog { get; set; }
    [PropertyName("DIALOG_MESSAGE")] public partial string DialogMessage { get; set; } = "";

    /// <summary>Gets the monster as the server has answered it.</summary>
    public Action<UserMonsterModel>? Changed { get; set; }

    public void Show(UserMonsterModel monster)
    {
        userMonsterId = monster.id;
        IsLocked = monster.isLock;
        ShowDialog = false;
    }

    [EventMethod("SelectLock")]
    void OnLockMonster()
    {
        if (!IsLockProcessing && SceneLoader.Current is { } scene) scene.StartCoroutine(Turn(scene.Object));
    }

    IEnumerator Turn(SceneObject scene)
    {
        using var connecting = new ConnectingScope();
        IsLockProcessing = true;
        // Asks for the opposite of what is shown: a locked monster sends isLock = false.
        var turn = new MonsterChangeLockStatusApi { Request = { userMonsterId = userMonsterId, isLock = !IsLocked } };
        yield return turn.SendRequest(answer => Tell(answer.userMonster, scene), cleanUp: () => IsLockProcessing = false);
    }

    void Tell(UserMonsterModel? monster, SceneObject scene)
    {
        if (monster is null) return;
        IsLocked = monster.isLock;
        DialogMessage = Texts.Get(IsLocked ? MonsterTexts.Locked : MonsterTexts.Unlocked);
        ShowDialog = true;
        // Without this, the timer of a message shown 1 second ago would hide the new one after
        // half a second.
        message?.Kill();
        message = Tween.DelayedCall(scene, MessageSeconds, () => ShowDialog = false).Unscaled();
        Changed.SafeInvoke(monster);
    }
}
