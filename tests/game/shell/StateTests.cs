namespace Quillmoor.Tests;

public sealed class StateTests : HubTest
{
    enum Page { Init, List, Detail }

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
