namespace Quillmoor.Screens;

/// <summary>Shows the key to the account.</summary>
sealed class ProfileStatePrivateKey(ProfileStateManager owner) : ProfileState(owner)
{
    protected override void OnEnter(object? argument) =>
        Show(new ProfilePrivateKeyContext { SelectBack = () => Owner.ChangeState(ProfileStateType.Main) });
}
