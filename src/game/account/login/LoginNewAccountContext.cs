namespace Quillmoor.Screens;

/// <summary>Asks a new player for a name.</summary>
public partial class LoginNewAccountContext : LoginStepContext
{
    public LoginNewAccountContext() => UserNameProperty.OnValueChangedEvent += _ =>
    {
        IsSuitableName = FormValidater.DetectUserName(UserName).Length == 0;
        IsNameWrong = !IsSuitableName;
    };

    [PropertyName] public partial string UserName { get; set; } = "";
    [PropertyName] public partial bool IsSuitableName { get; set; }

    /// <summary>A field that nobody has touched is neither suitable nor wrong.</summary>
    [PropertyName] public partial bool IsNameWrong { get; set; }
}
