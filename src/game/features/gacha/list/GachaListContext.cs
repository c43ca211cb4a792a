namespace Quillmoor.Screens;

/// <summary>The open gachas, before them the tickets that wait for another, and after them a glimpse of the exchange.</summary>
public sealed partial class GachaListContext : Context
{
    [EventMethod("SelectBack")] public Action? SelectBackEvent;
    [EventMethod("SelectPresentList")] public Action? SelectPresentListEvent;

    [PropertyName] public partial Collection<Context> Gachas { get; }
    [PropertyName] public partial SceneObject? CardList { get; }
    [PropertyName] public partial bool IsEmpty { get; set; }
    [PropertyName] public partial bool IsNotReceivedPresentsExist { get; set; }

    ScrollView? Scroll => CardList?.GetInParents<ScrollView>();

    /// <summary>How far the list is scrolled.</summary>
    public Vector2 Position => Scroll?.Position ?? default;

    /// <summary>Stands as it was left, and in any case so that a gacha's card can be seen, if it is still there.</summary>
    public void GoBackTo(Vector2 position, int gachaId)
    {
        Scroll?.Position = position;
        int place = Gachas.TakeWhile(card => (card as GachaContext)?.Row.id != gachaId).Count();
        if (CardList is { } list && place < Gachas.Count) Scroll?.ScrollIntoView(list.Children[place]);
    }
}
