namespace Quillmoor.Tests;

public sealed class SceneObjectTests : IDisposable
{
    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    sealed class Diary : Component, IUpdate
    {
        readonly List<string> lines = [];

        public string Read()
        {
            string all = string.Join(' ', lines);
            lines.Clear();
            return all;
        }

        public IEnumerator Idle()
        {
            try { yield return new WaitUntil(() => false); }
            finally { lines.Add("stopped"); }
        }

        public void Update() => lines.Add("update");
        protected override void Awake() => lines.Add("awake");
        protected override void OnEnable() => lines.Add("enable");
        protected override void Start() => lines.Add("start");
        protected override void OnDisable() => lines.Add("disable");
        protected override void OnDestroy() => lines.Add("destroy");
    }

    [Fact]
    public void A_component_wakes_hidden_starts_when_first_shown_and_loses_its_routines_with_its_parent()
    {
        var parent = new SceneObject();
        parent.SetActive(false);
        var diary = new SceneObject(parent: parent).Add<Diary>();
        stage.Steps();
        Assert.Equal("awake", diary.Read());

        parent.SetActive(true);
        stage.Steps();
        Assert.Equal("enable start update", diary.Read());

        diary.StartCoroutine(diary.Idle());
        parent.SetActive(false);
        parent.SetActive(true);
        stage.Steps();
        Assert.Equal("stopped disable enable update", diary.Read());

        parent.Destroy();
        stage.Steps();
        Assert.Equal("disable destroy", diary.Read());
        Assert.True(diary.IsDestroyed);
    }

    [Fact]
    public void Nothing_wakes_until_the_tree_is_built()
    {
        Diary diary;
        using (SceneObject.Building())
        {
            diary = new SceneObject().Add<Diary>();
            Assert.Equal("", diary.Read());
        }

        Assert.Equal("awake enable", diary.Read());
    }

    [Fact]
    public void A_new_scene_ends_the_old_one_and_its_time_scale_unless_it_lies_on_top()
    {
        var kept = Scenes.KeepAcrossScenes(new SceneObject());
        var below = new SceneObject();
        Time.Scale = 2;

        var over = Scenes.Load("Party", onTop: true);
        var above = new SceneObject();
        Scenes.Unload(over);
        Assert.Equal([kept, below], Scenes.Roots);
        Assert.True(above.IsDestroyed);

        Scenes.Load("Home");
        Assert.Equal([kept], Scenes.Roots);
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void The_search_by_name_prefers_a_direct_child()
    {
        var root = new SceneObject();
        _ = new SceneObject("Egg", new SceneObject("Nest", root));
        var direct = new SceneObject("Egg", root);
        Assert.Same(direct, root.FindRecursive("Egg"));
    }
}
