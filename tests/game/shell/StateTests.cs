namespace Quillmoor.Tests;

public sealed class StateTests : HubTest
{
    enum Page { Init, List, Detail, News }

    [Fact]
    public void States_change_at_once_also_from_inside_an_entry_and_to_themselves()
    {
        var book = new Book();
        book.Init(Page.Init);
        book.Init(Page.Detail);
        book.ChangeState(Page.List, 2);
        Game.Steps(2);
        Assert.Equal(["+Init", "-Init", "+List1", "-List", "+List2"], book.Told);
        Assert.Equal(Page.List, book.PrevState);
        Assert.Equal(2, book.Updates);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Routines_and_windows_end_with_their_state_or_its_scene(bool sceneGoes)
    {
        var book = new Book();
        book.Init(Page.Detail);
        Settle();
        Assert.Single(Hub.OverContentParent.Children);

        if (sceneGoes) book.Scene.Object.Destroy();
        else book.ChangeState(Page.List);
        Settle();

        Assert.Equal(sceneGoes ? ["+Detail", "stopped"] : ["+Detail", "stopped", "-Detail", "+List"], book.Told);
        Assert.Empty(Hub.OverContentParent.Children);
        Assert.DoesNotContain(book.Scene.Object.Children, page => !page.IsDestroyed);
    }

    [Fact]
    public void A_page_is_fetched_again_a_minute_after_a_refusal_and_then_on_the_hour()
    {
        var book = new Book();
        Network.Next(Replies.Error(ErrorType.Notify), Replies.Error(ErrorType.Notify));
        book.Init(Page.News);
        string[] stages = [.. new[] { 0.5, 1, 1, 10, 60 }.Select(minutes =>
        {
            book.Told.Clear();
            Game.Clock.Advance(TimeSpan.FromMinutes(minutes));
            Settle();
            return string.Join(' ', book.Told);
        })];

        Assert.Equal(["", "renewed", "renewed shown", "", "renewed shown"], stages);
    }

    [Fact]
    public void A_page_that_loads_while_the_hour_turns_is_renewed_after_that_and_not_beside_it()
    {
        var book = new Book();
        Network.Next(Replies.Error(ErrorType.Notify), Replies.After(TimeSpan.FromSeconds(50), Replies.Success()));
        book.Init(Page.News);
        Settle();
        Game.Clock.Advance(TimeSpan.FromMinutes(59.5));
        book.Told.Clear();
        book.ChangeState(Page.News);
        string[] stages = [.. new[] { 0, 40, 20, 50 }.Select(seconds =>
        {
            book.Told.Clear();
            Game.Clock.Advance(TimeSpan.FromSeconds(seconds));
            Settle();
            return string.Join(' ', book.Told);
        })];

        Assert.Equal(["", "", "shown renewed shown", ""], stages);
    }

    sealed class Shelf : SceneBase;

    sealed class Book() : StateManager<Book, Page>(new SceneObject().Add(new Shelf()))
    {
        public List<string> Told { get; } = [];
        public int Updates { get; set; }

        protected override void Create() => Enum.GetValues<Page>().ForEach(page => Register(page, new Leaf(this, page)));
    }

    sealed class Leaf(Book owner, Page page) : StateBase<Book>(owner)
    {
        protected override void OnEnter(object? argument)
        {
            Owner.Told.Add($"+{page}{argument}");
            if (page == Page.Init) Run(HandOver());
            if (page == Page.Detail) Run(Stay());
            if (page == Page.News) Run(Load());
        }

        protected override IEnumerator Fetch(PageCalls calls)
        {
            if (page != Page.News) yield break;
            Owner.Told.Add(calls.IsSilent ? "renewed" : "loaded");
            yield return calls.Ask(new FriendListApi(), _ => Owner.Told.Add("shown"));
        }

        protected override void OnUpdate() => Owner.Updates++;

        protected override void OnExit() => Owner.Told.Add($"-{page}");

        IEnumerator HandOver()
        {
            Owner.ChangeState(Page.List, 1);
            yield return null;
            Owner.Told.Add("outlived its state");
        }

        IEnumerator Stay()
        {
            Show(new SelectItemListContext());
            try
            {
                yield return ShowOver(new ConfirmationOfReceiptContext());
                Owner.Told.Add("outlived its state");
            }
            finally
            {
                Owner.Told.Add("stopped");
            }
        }
    }
}
