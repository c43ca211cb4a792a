namespace Quillmoor.Screens;

/// <summary>The open gachas, and after them a glimpse of the exchange.</summary>
public sealed partial class GachaListContext : Context
{
    [EventMethod("SelectBack")] public Action? SelectBackEvent;
    [EventMethod("SelectPresentList")] public Action? SelectPresentListEvent;

    [PropertyName] public partial Collection<Context> Gachas { get; }
    [PropertyName] public partial SceneObject? CardList { get; }
    [PropertyName] public partial bool IsEmpty { get; set; }
    [PropertyName] public partial bool IsNotReceivedPresentsExist { get; set; }

    /// <summary>Scrolls to the card of a gacha, if it is still there.</summary>
    public void GoBackTo(int gachaId)
    {
        int place = Gachas.TakeWhile(card => (card as GachaContext)?.Row.id != gachaId).Count();
        if (CardList is { } list && place < Gachas.Count) list.GetInParents<ScrollView>()?.ScrollIntoView(list.Children[place]);
    }
}
