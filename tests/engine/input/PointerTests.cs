using System.Runtime.CompilerServices;

namespace Quillmoor.Tests;

public sealed class PointerTests : IDisposable
{
    static readonly Vector2 OnCell = new(150, 150);

    readonly TestStage stage = new();
    readonly List<string> heard = [];
    readonly SceneObject screen, list, cell;

    public PointerTests()
    {
        screen = new SceneObject("screen");
        list = screen.Box("list", 0, 0, 400, 400);
        cell = list.Box("cell", 100, 100, 100, 100);
        cell.Add(new Pressable(heard));
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_tap_on_a_part_reaches_the_nearest_listener_around_it()
    {
        list.Add(new Pressable(heard));
        cell.Box("badge", 40, 40, 20, 20).Add<Cover>();

        stage.Tap(OnCell);

        Assert.Equal(["cell down", "cell up", "cell click"], heard);
    }

    [Theory]
    [InlineData("picture above", true)]
    [InlineData("hole above", true)]
    [InlineData("hidden cover above", true)]
    [InlineData("faded word above", true)]
    [InlineData("panel above", false)]
    [InlineData("cover above", false)]
    [InlineData("cover in a higher layer", false)]
    [InlineData("hole elsewhere", false)]
    [InlineData("clipped away", false)]
    [InlineData("disabled group", false)]
    public void A_tap_reaches_only_what_a_player_could_touch(string situation, bool reaches)
    {
        var above = screen.Box("above", 0, 0, 750, 1334);
        switch (situation)
        {
            case "picture above": above.Add<Image>(); break;
            case "hole above": above.Add<HoleMask>().Hole = new Rect(100, 100, 100, 100); break;
            case "hidden cover above": above.Add<Cover>().Object.SetActive(false); break;
            case "faded word above":
                above.Alpha = 0;
                above.Box("paper", 0, 0, 750, 1334).Add<Panel>();
                break;
            case "panel above": above.Add<Panel>(); break;
            case "cover above": above.Add<Cover>(); break;
            case "cover in a higher layer": new SceneObject("dialog") { SortOrder = 1 }.Add<Cover>(); break;
            case "hole elsewhere": above.Add<HoleMask>().Hole = new Rect(300, 100, 100, 100); break;
            case "clipped away": (list.Clips, list.Height) = (true, 120); break;
            case "disabled group": list.Interactable = false; break;
        }

        Assert.Equal(reaches, Stage.Service<Pointer>().Reaches(cell, OnCell));
        stage.Tap(OnCell);
        Assert.Equal(reaches, heard.Contains("cell click"));
    }

    [Fact]
    public void A_tap_that_came_while_a_window_was_being_made_does_not_reach_it_before_it_has_hidden()
    {
        screen.Box("menu", 0, 0, 750, 1334).Add(new Pressable(heard)).Object.Add<HiddenAtFirst>();

        stage.Tap(OnCell);

        Assert.Equal(["cell down", "cell up", "cell click"], heard);
    }

    [Theory]
    [InlineData(0, 0.3f, ButtonKey.None, false)]
    [InlineData(0, 0.6f, ButtonKey.None, true)]
    [InlineData(200, 0, ButtonKey.None, true)]
    [InlineData(0, 0, ButtonKey.Next, true)]
    [InlineData(0, 0, ButtonKey.Click, true)]
    public void A_double_click_does_not_answer_the_window_that_it_opens(float across, float seconds, ButtonKey key, bool answers)
    {
        bool isAnswered = false;
        var question = screen.Box("question", 0, 0, 750, 1334);
        question.SetActive(false);
        question.Add(new Button { Key = key }).Clicked += () => isAnswered = true;
        cell.Add<Button>().Clicked += () =>
        {
            question.SetActive(true);
            question.OpenedAt = Time.UnscaledElapsed;
        };

        stage.Tap(OnCell);
        stage.Seconds(seconds);
        stage.Tap(OnCell + new Vector2(across, 0));

        Assert.Equal(answers, isAnswered);
    }

    [Theory]
    [InlineData("question", 0.15f, false)]
    [InlineData("question", 0.4f, false)]
    [InlineData("page", 0.15f, false)]
    [InlineData("page", 0.4f, true)]
    [InlineData("show", 0.15f, true)]
    public void Whoever_clicks_on_and_on_hurries_a_show_but_answers_a_question_only_after_a_pause(string window, float pace, bool answers)
    {
        bool isAnswered = false;
        var question = screen.Box(window, 0, 0, 750, window == "show" ? 1334 : 200);
        if (window == "page") question.Add<Cover>();
        question.SetActive(false);
        question.Add<Button>().Clicked += () => isAnswered = true;
        cell.Add<Button>().Clicked += () =>
        {
            question.SetActive(true);
            question.OpenedAt = Time.UnscaledElapsed;
        };

        for (int i = 0; i < 12; i++)
        {
            stage.Tap(OnCell);
            stage.Seconds(pace);
        }
        Assert.Equal(answers, isAnswered);

        stage.Seconds(0.5f);
        stage.Tap(OnCell);
        Assert.True(isAnswered);
    }

    [Fact]
    public void A_disabled_button_does_not_hand_its_tap_to_the_cell_around_it()
    {
        cell.Box("button", 0, 0, 100, 100).Add<Button>().Object.Interactable = false;

        stage.Tap(OnCell);

        Assert.Empty(heard);
    }

    [Fact]
    public void A_drag_from_a_cell_goes_to_the_list_and_ends_the_press_at_once()
    {
        list.Add(new Draggable(heard));

        stage.Drag(OnCell, new Vector2(0, 40), frames: 2);

        Assert.Equal(["cell down", "cell up, dragged", "list begin", "list drag", "list drag", "list end"], heard);
    }

    [Fact]
    public void A_press_released_elsewhere_is_no_click()
    {
        stage.Drag(OnCell, new Vector2(200, 0));

        Assert.Equal(["cell down", "cell up, dragged"], heard);
    }

    [Fact]
    public void What_is_dragged_drops_on_what_lies_under_it()
    {
        var basket = screen.Box("basket", 500, 100, 100, 100);
        basket.Add(new Basket(heard));
        basket.SiblingIndex = 0;
        cell.Add(new Draggable(heard));

        stage.Drag(OnCell, new Vector2(400, 0), frames: 1);
        stage.MoveBy(new Vector2(0, 500));

        Assert.Equal(
            ["cell down", "basket enter", "cell begin", "cell drag", "cell up, dragged", "basket drop of cell", "cell end", "basket exit"],
            heard);
    }

    [Fact]
    public void A_cell_that_is_destroyed_under_the_finger_hears_no_more()
    {
        stage.Press(OnCell);
        cell.Destroy();
        stage.MoveBy(new Vector2(50, 0));
        stage.Release();

        Assert.Equal(["cell down"], heard);
    }

    [Fact]
    public void A_list_can_be_dragged_though_the_cell_under_the_finger_has_gone()
    {
        list.Add(new Draggable(heard));

        stage.Press(OnCell);
        cell.Destroy();
        stage.MoveBy(new Vector2(0, 40), frames: 1);

        Assert.Equal(["cell down", "list begin", "list drag"], heard);
    }

    [Fact]
    public void What_was_hidden_under_the_finger_takes_no_click_when_it_is_back()
    {
        stage.Press(OnCell);
        list.SetActive(false);
        list.SetActive(true);
        stage.Release();

        Assert.Equal(["cell down", "cell up, dragged"], heard);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_vanishes_while_it_is_dragged_drops_on_nothing(bool isDestroyed)
    {
        screen.Box("basket", 500, 100, 100, 100).Add(new Basket(heard));
        cell.Add(new Draggable(heard));

        stage.Press(OnCell);
        stage.MoveBy(new Vector2(400, 0), frames: 1);
        if (isDestroyed) cell.Destroy();
        else cell.SetActive(false);
        stage.Release();

        Assert.DoesNotContain("basket drop of cell", heard);
        Assert.Equal(!isDestroyed, heard.Contains("cell end"));
    }

    [Fact]
    public void A_button_gives_way_and_comes_back_however_fast_it_is_tapped()
    {
        int clicks = 0;
        cell.Scale = new Vector2(2);
        cell.Add<Button>().Clicked += () => clicks++;

        for (int i = 0; i < 3; i++) stage.Tap(OnCell);
        Assert.NotEqual(new Vector2(2), cell.Scale);
        stage.Seconds(1);

        Assert.Equal((3, new Vector2(2)), (clicks, cell.Scale));
    }

    [Fact]
    public void A_tap_does_not_hold_up_what_is_still_growing()
    {
        cell.Add<Button>();
        cell.Scale = new Vector2(0.5f);
        cell.TweenScale(1, 0.2f);
        stage.Steps(2);
        stage.Tap(cell.CanvasRect.Center);
        stage.Seconds(1);
        Assert.Equal(Vector2.One, cell.Scale);
    }

    [Fact]
    public void A_slider_in_whole_steps_reports_each_once_and_goes_to_the_nearest()
    {
        List<float> values = [];
        var slider = screen.Box("slider", 0, 500, 500, 60).Add(new Slider { Min = -4, Max = 0, WholeSteps = true });
        slider.Changed += values.Add;

        stage.Drag(new Vector2(495, 530), new Vector2(-700, 0), frames: 30);

        Assert.Equal([-1, -2, -3, -4], values);
        Assert.All([340, 410], between =>
        {
            stage.Tap(new Vector2(between, 530));
            Assert.Equal(-1, slider.Value);
        });
    }

    [Fact]
    public void What_was_tapped_and_has_gone_is_not_kept_in_memory()
    {
        var tapped = TapAndDestroy();
        stage.Steps();
        GC.Collect();
        Assert.False(tapped.IsAlive);

        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference TapAndDestroy()
        {
            var button = new SceneObject("dialog") { SortOrder = 1 }.Box("button", 100, 100, 100, 100);
            button.Add(new Pressable(heard));
            stage.Tap(OnCell);
            Assert.Equal("button click", heard[^1]);
            button.Parent!.Destroy();
            Stage.Service<Pointer>().Leave();
            return new WeakReference(button);
        }
    }

    sealed class Pressable(List<string> heard) : Component, IPointerDown, IPointerUp, IPointerClick
    {
        public void OnPointerDown(PointerEvent pointer) => heard.Add($"{Object.Name} down");
        public void OnPointerUp(PointerEvent pointer) => heard.Add($"{Object.Name} up{(pointer.WasDragged ? ", dragged" : "")}");
        public void OnPointerClick(PointerEvent pointer) => heard.Add($"{Object.Name} click");
    }

    sealed class HiddenAtFirst : Component
    {
        protected override void Start() => Object.SetActive(false);
    }

    sealed class Draggable(List<string> heard) : Component, IDrag
    {
        public void OnBeginDrag(PointerEvent pointer) => heard.Add($"{Object.Name} begin");
        public void OnEndDrag(PointerEvent pointer) => heard.Add($"{Object.Name} end");

        public void OnDrag(PointerEvent pointer)
        {
            Object.X += pointer.Delta.X;
            heard.Add($"{Object.Name} drag");
        }
    }

    sealed class Basket(List<string> heard) : Component, IDrop, IPointerEnter, IPointerExit
    {
        public void OnDrop(PointerEvent pointer) => heard.Add($"basket drop of {pointer.Dragged?.Name}");
        public void OnPointerEnter(PointerEvent pointer) => heard.Add("basket enter");
        public void OnPointerExit(PointerEvent pointer) => heard.Add("basket exit");
    }
}
