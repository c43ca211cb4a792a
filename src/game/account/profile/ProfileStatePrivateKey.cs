namespace Quillmoor.Screens;

/// <summary>Shows the key of the wallet whose address it is entered with.</summary>
sealed class ProfileStatePrivateKey(ProfileStateManager owner) : ProfileState(owner)
{
    protected override void OnEnter(object? argument) =>
        Show(new ProfilePrivateKeyContext(argument as string ?? "") { SelectBack = () => Owner.ChangeState(ProfileStateType.Main) });
}
