namespace Quillmoor.Screens;

/// <summary>The last question before a change of name, with what it costs.</summary>
public sealed partial class ChangeUserNameUsingGemContext : PriceQuestionContext
{
    public ChangeUserNameUsingGemContext(string newName, int changeUserNameCount, int myPaidGem)
    {
        int price = NameChange.PriceAfter(changeUserNameCount);
        NewNameContent = newName;
        IsFree = price == 0;
        MyGemPaid = myPaidGem;
        AfterGemPaid = myPaidGem - price;
        CanPay = AfterGemPaid >= 0;
        Message = IsFree ? Texts.Get("CHANGE_USER_NAME_1ST_TIME")
            : CanPay ? Texts.Format("CHANGE_USER_NAME_2ND_TIME_ENOUGH_GEM", price)
            : Texts.Format("CHANGE_USER_NAME_2ND_TIME_NOT_ENOUGH_GEM", -AfterGemPaid);
    }

    [PropertyName] public partial string NewNameContent { get; set; }
    [PropertyName("FirstTimeChangeUserNameMessage")] public partial string Message { get; set; }
    [PropertyName] public partial bool IsFree { get; set; }
    [PropertyName] public partial int MyGemPaid { get; set; }
    [PropertyName] public partial int AfterGemPaid { get; set; }

    /// <summary>Its binding name says the opposite of what it holds.</summary>
    [PropertyName("IsPaidGemShortage")] public partial bool CanPay { get; set; }

    [EventMethod] void SelectChangeOrPurchaseGem() => Answer(CanPay);

    [EventMethod] void SelectBack() => Answer(false);
}
