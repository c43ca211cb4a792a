namespace Quillmoor.Screens;

/// <summary>The receipt for today's reward of one series. A routine yields it to wait for the player.</summary>
public sealed partial class LoginBonusDialogContext : Context, IWait
{
    public LoginBonusDialogContext(LoginBonusReceiveResultModel received) => Series = new(received, isReceipt: true);

    [PropertyName] public partial LoginBonusSeriesContext Series { get; set; }

    public bool KeepWaiting { get; private set; } = true;

    [EventMethod]
    void SelectOK()
    {
        KeepWaiting = false;
        Close();
    }
}
