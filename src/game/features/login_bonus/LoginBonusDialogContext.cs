namespace Quillmoor.Screens;

/// <summary>The receipt for today's reward of one series.</summary>
public sealed partial class LoginBonusDialogContext : AwaitedContext
{
    public LoginBonusDialogContext(LoginBonusReceiveResultModel received) => Series = new(received, isReceipt: true);

    [PropertyName] public partial LoginBonusSeriesContext Series { get; set; }

    [EventMethod] void SelectOK() => Close();
}
