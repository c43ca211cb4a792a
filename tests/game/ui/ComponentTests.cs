namespace Quillmoor.Tests;

public sealed class ComponentTests : IDisposable
{
    readonly TestStage stage = new();
    readonly PageModel model = new();
    readonly SceneObject screen = new("screen"), element;

    public ComponentTests()
    {
        screen.Add<ContextBehaviour>().Bind(model);
        element = screen.Box("element", 0, 0, 400, 400);
    }

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(typeof(ButtonClickScaleAnimation))]
    [InlineData(typeof(ButtonClickShakeAnimation))]
    [InlineData(typeof(EggClickScaleAnimation))]
    public void Quick_taps_move_an_element_and_leave_it_as_it_was(Type animation)
    {
        var rest = element.CanvasRect;
        element.Add((Component)Activator.CreateInstance(animation)!); // a class, so never null
        element.Get<ButtonClickShakeAnimation>()?.Strength = 50;

        for (int i = 0; i < 5; i++) stage.Tap(rest.Center);
        Assert.NotEqual(rest, element.CanvasRect);
        stage.Seconds(1);
        Assert.Equal(rest, element.CanvasRect);
    }

    [Fact]
    public void A_badge_that_is_shown_anew_flashes_ten_times_even_while_the_game_stands()
    {
        element.Add<AlertBadgeFlashing>();
        Time.Scale = 0;
        stage.Seconds(0.5f);
        element.SetActive(false);
        element.SetActive(true);

        int flashes = 0;
        for (int frame = 0; frame < 300; frame++)
        {
            float before = element.Alpha;
            stage.Steps();
            if (before > 0 && element.Alpha == 0) flashes++;
        }
        Assert.Equal((10, 1), (flashes, element.Alpha));
    }

    [Fact]
    public void Badges_flash_together_though_one_came_later()
    {
        element.Add<AlertBadgeFlashing>();
        stage.Seconds(0.4f);
        var later = screen.Box("later", 0, 0, 100, 100);
        stage.Start(Arrive());
        Time.TargetFrameRate = 4; // a long frame, as when a screen is built
        stage.Steps();
        Time.TargetFrameRate = Time.UsualFrameRate;

        var pairs = new List<(float, float)>();
        stage.Seconds(0.7f);
        for (int frame = 0; frame < 100; frame++)
        {
            stage.Steps();
            pairs.Add((element.Alpha, later.Alpha));
        }
        Assert.Contains(pairs, pair => pair.Item1 == 0);
        Assert.All(pairs, pair => Assert.Equal(pair.Item1, pair.Item2, 0.01f));

        IEnumerator Arrive()
        {
            yield return null;
            later.Add<AlertBadgeFlashing>();
        }
    }

    [Fact]
    public void A_ring_shows_only_while_a_press_is_under_way()
    {
        var ring = element.Add<Gauge>();
        element.Add(new UILongPressRing { Path = "Progress" });
        Assert.False(element.IsActive);

        model.Invoke("Progress", 0.5f);
        Assert.Equal((true, 0.5f), (element.IsActive, ring.Value));
        model.Invoke("Progress", 0f);
        Assert.False(element.IsActive);
    }

    [Fact]
    public void Keyframes_run_in_turn_and_can_be_cut_to_their_end()
    {
        model.Gold = 0;
        element.Add(new UIScaleAnimationBinder
        {
            Path = "Gold",
            WaitScale = Vector2.Zero,
            ParamList = [new() { Time = 1, Scale = new(2) }, new() { Time = 1, Scale = new(3) }],
        });
        stage.Steps();
        model.Gold = 1;
        stage.Seconds(1.5f);
        Assert.Equal(2.5f, element.Scale.X, 0.05f);

        model.Gold = 2;
        stage.Steps(3);
        Assert.Equal(new Vector2(3), element.Scale);
    }

    [Fact]
    public void A_shake_that_is_stopped_halfway_leaves_its_element_in_place()
    {
        model.IsLocked = true;
        element.Add(new UIShakeAnimationBinder { Path = "IsLocked" });
        stage.Steps(4);
        Assert.NotEqual(0, element.X);

        model.IsLocked = false;
        stage.Steps(4);
        Assert.Equal((0, 0), (element.X, element.Y));
    }

    [Fact]
    public void A_panel_opens_to_its_own_alpha_and_calls_back_in_time()
    {
        element.Alpha = 0.8f;
        var panel = element.Add(new OpenCloseAnim { FadeObjects = [element], ScaleObjects = [element] });
        int calls = 0;

        panel.Close(() => calls++);
        Assert.Equal(4, stage.StepUntil(() => calls == 1));
        Assert.Equal((0, 0), (element.Alpha, element.Scale.X));
        panel.Open(() => calls++);
        Assert.Equal(8, stage.StepUntil(() => calls == 2));
        Assert.Equal((0.8f, 1), (element.Alpha, element.Scale.X));
    }

    [Fact]
    public void A_window_that_pops_up_as_a_panel_ends_whole_after_a_closing_was_cut_short()
    {
        element.Add(new TransitionOpenClose { Mode = TransitionMode.In });
        element.Add(new TransitionOpenClose { Mode = TransitionMode.Out });
        int closings = 0;
        var window = element.Add(new UIBase { ClosedEvent = () => closings++ });
        stage.Steps();

        window.Close();
        stage.Steps(2);
        Assert.InRange(element.Scale.X, 0.1f, 0.9f);
        window.Open();
        stage.Seconds(1);
        Assert.Equal((UIBase.State.Opened, 1f, 1f, 0), (window.CurrentState, element.Alpha, element.Scale.X, closings));

        window.Close();
        stage.Seconds(1);
        Assert.Equal((false, 1), (element.ActiveSelf, closings));
    }

    [Fact]
    public void A_story_is_revealed_by_the_character_and_does_not_restart()
    {
        var text = element.Add(new Label { Text = $"<b>{new string('あ', 30)}</b>" });
        var story = element.Add<RichTextStoryAnimator>();
        story.Play();
        stage.Seconds(1.05f);
        story.Play();
        Assert.Equal((10, false), (text.VisibleCharacters, story.IsFinished()));

        Assert.InRange(stage.StepUntil(story.IsFinished), 58, 59);
    }

    [Theory]
    [InlineData(3, "+++--")]
    [InlineData(7, "+++++")]
    [InlineData(-1, "-----")]
    public void A_count_is_shown_as_copies_whatever_it_was_before(int count, string shown)
    {
        model.Gold = 2;
        element.Add(new InstantiateCountBinder { Path = "Gold", Max = 5, Active = new Cell("+"), Deactive = new Cell("-") });
        stage.Steps();
        model.Gold = count;

        Assert.Equal(shown, string.Concat(element.Children.Select(copy => copy.Name)));
    }

    [Fact]
    public void Seventeen_icons_take_turns_in_three_pages()
    {
        element.Add(new PassiveEffectStatusViewBinder { Path = "Rows", Prefab = new Cell("icon") });
        model.Rows.AddRange(Rows(17));

        List<(int First, int Count)> pages = [];
        for (int i = 0; i < 4; i++)
        {
            stage.Seconds(i == 0 ? 1 : 2);
            var shown = element.Children.Where(icon => icon is { IsActive: true, Alpha: 1 }).ToList();
            pages.Add((shown[0].SiblingIndex, shown.Count));
        }
        Assert.Equal([(0, 8), (8, 8), (16, 1), (0, 8)], pages);
    }

    [Fact]
    public void A_page_of_icons_that_is_gone_makes_way_for_the_last()
    {
        element.Add(new PassiveEffectStatusViewBinder { Path = "Rows", Prefab = new Cell("icon") });
        model.Rows.AddRange(Rows(9));
        stage.Seconds(3);
        Assert.Single(element.Children, icon => icon.IsActive);

        model.Rows.Remove(model.Rows[^1]);
        stage.Steps();
        Assert.Equal(8, element.Children.Count(icon => icon.IsActive));
    }

    [Fact]
    public void A_long_log_picks_its_templates_by_number_and_follows_its_list()
    {
        element.Add<ScrollView>();
        element.Add(new ScrollViewDefaultPosition { DefaultBottom = true });
        var column = new SceneObject("column", element);
        column.Add(new ContextScrollViewCollectionBinder { Path = "Rows", Prefabs = [new Cell("us"), new Cell("them")] });
        stage.Steps();

        column.Get<CollectionBinder>()?.ScrollRect = element.Get<ScrollView>();
        model.Rows.Clear();
        model.Rows.AddRange(Rows(1000));
        stage.Steps();
        model.Rows.Add(new RowModel("last") { Index = 1 });
        stage.Steps();

        var lowest = column.Children.Where(cell => cell.IsActive).MaxBy(cell => cell.CanvasRect.Bottom);
        Assert.Equal(("them", 400), (lowest?.Name, lowest?.CanvasRect.Bottom));
        Assert.Same(model.Rows[^1], lowest?.Get<ContextBehaviour>()?.BindContext);
        Assert.InRange(column.Children.Count, 1, 16);
    }

    [Fact]
    public void A_reel_brings_the_chosen_item_to_its_middle()
    {
        var items = Rows(100);
        var reel = element.Add(new ContextCollectionScrollView { CellPrefab = new Cell("cell") });
        reel.UpdateData(items);
        reel.Scroller.ScrollTo(40);
        stage.Seconds(1);

        var middle = element.Children.Single(cell => cell.CanvasRect.Center == element.CanvasRect.Center);
        Assert.Same(items[40], middle.Get<ContextBehaviour>()?.BindContext);
    }

    [Theory]
    [InlineData(0, 0, 100)]
    [InlineData(-40, -40, 60)]
    [InlineData(-140, 60, -40)]
    [InlineData(-240, -40, 60)]
    public void Two_panels_leapfrog_without_a_gap(float position, float left, float right)
    {
        SceneObject first = element.Box("left", 0, 0, 100, 10), second = element.Box("right", 0, 0, 100, 10);
        element.Add(new ScrollSwapConrtroller { Left = first, Right = second, Position = position });
        stage.Steps();

        Assert.Equal((left, right), (first.CanvasRect.X, second.CanvasRect.X));
    }

    [Fact]
    public void The_tours_rectangles_count_upwards_from_their_anchors()
    {
        var top = new Vector2(0, 1);
        var place = new SimpleRectTransform
        {
            anchoredPosition = new(126, -28),
            sizeDelta = new(156, 54),
            pivot = top,
            anchorMin = top,
            anchorMax = top,
        };
        Assert.Equal(new Rect(126, 28, 156, 54), place.Within(Canvas.ReferenceSize));

        var board = new SimpleRectTransform { anchorMax = Vector2.One };
        board.SetStretch(left: 10, right: 20, top: 30, bottom: 40);
        var binder = element.Add<UISimpleRectTransformBinder>();
        stage.Steps();
        binder.Value = board;
        Canvas.Current.Resize(750, 2000);
        Assert.Equal(new Rect(10, 30, 720, 1930), element.Rect);
    }

    [Fact]
    public void A_backdrop_reaches_out_of_the_safe_area_again_after_every_change_of_the_window()
    {
        element.Add<CanvasSafeAreaAdjuster>();
        var backdrop = new SceneObject("backdrop", element) { Width = Length.Rest(), Height = Length.Rest() };
        var footer = new SceneObject("footer", element) { At = new Place(0, 0, fromY: Align.End), Width = 750, Height = 100 };
        backdrop.Add<CanvasSafeAreaStretcher>();
        footer.Add<CanvasSafeAreaStretcher>();
        stage.Steps();

        Canvas.Current.Resize(750, 1500, new Insets(0, 10, 0, 10));
        Canvas.Current.Resize(750, 1600, new Insets(0, 80, 0, 40));

        Assert.Equal(new Rect(0, 80, 750, 1480), element.CanvasRect);
        Assert.Equal(new Rect(0, 0, 750, 1600), backdrop.CanvasRect);
        Assert.Equal(new Rect(0, 1460, 750, 140), footer.CanvasRect);
    }

    [Fact]
    public void In_battle_three_in_front_and_two_behind_stand_in_each_others_gaps()
    {
        Assert.Equal(
            [new(80, 244), new(80, 0), new(80, -244), new(-80, 122), new(-80, -122)],
            FormationData.Of(FormationPicture.Battle, 3, 2).Positions);
    }

    static Context[] Rows(int count) => [.. Enumerable.Range(0, count).Select(index => new RowModel($"{index}"))];

    sealed class Cell(string name) : ViewTemplate(name, typeof(RowModel))
    {
        public override SceneObject Build(SceneObject? parent) =>
            new SceneObject(Name, parent) { Width = 400, Height = 60 }.Add<ContextBehaviour>().Object;
    }
}
