/*
 * Takes the two inputs of the import page and has a change of either one recompute IsSuitableInput
 * through Judge.
 */
namespace Quillmoor.Screens;

/// <summary>Asks a returning player for the private key and the name of their account.</summary>
public partial class LoginAccountImportContext : LoginStepContext
{
    public LoginAccountImportContext()
    {
        PrivateKeyProperty.OnValueChangedEvent += _ => Judge();
        EnteredUserNameProperty.OnValueChangedEvent += _ => Judge();
    }

    [PropertyName] public partial string PrivateKey { get; set; } = "";
    [PropertyName] public partial string EnteredUserName { get; set; } = "";
    [PropertyName] public partial bool IsSuitableInput { get; set; }

    bool IsSuitablePrivateKey => PrivateKey.Length > 0;
    bool IsSuitableUserName => EnteredUserName.Length > 0;

    /// <summary>
    /// Only emptiness is tested: a key "x" with a name "y" passes, and LoginStateImport later finds
    /// out whether the key yields an address.
    /// </summary>
    void Judge() => IsSuitableInput = IsSuitablePrivateKey && IsSuitableUserName;
}
