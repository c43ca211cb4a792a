namespace Quillmoor.Engine;

/// <summary>A line that the player writes in, with or without an input method.</summary>
public sealed class InputField : Component, IPointerDown, IDrag, IUpdate
{
    // A caret that went on blinking would keep a laptop awake for a player who has gone.
    const float BlinkSeconds = 0.53f, LastBlink = 10;

    readonly TextEditor editor = new();
    string composition = "";
    float sinceLastKey;

    /// <summary>After each change that the player makes; setting <see cref="Text"/> raises nothing.</summary>
    public event Action<string>? Changed;

    /// <summary>When the player presses Enter or Escape, or turns to something else.</summary>
    public event Action<string>? EditEnded;

    public string Text
    {
        get => editor.Text;
        set
        {
            // A two-way binding hands back what was just typed: the caret must stay where it is.
            if (value == editor.Text) return;
            editor.Reset(value);
            Show();
        }
    }

    public string Hint { get; set { field = value; Show(); } } = "";

    /// <summary>0 is no limit.</summary>
    public int MaxLength { get => editor.MaxLength; set => editor.MaxLength = value; }

    /// <summary>For a value that is written anew rather than changed, such as an amount: whoever turns to the field has it all selected.</summary>
    public bool SelectsAll { get; set; }

    public bool HasFocus { get; private set; }

    /// <summary>
    /// For the field that a page is about: it has the focus when it appears, and hands Enter and Escape on to the buttons. Of several side
    /// by side, the first one has it.
    /// </summary>
    public bool TakesFocus
    {
        get;
        set
        {
            field = value;
            if (IsActiveAndEnabled) OnEnable();
        }
    }

    internal bool IsComposing => composition != "";

    internal float CaretX => Face.CaretAt(ShownCaret).X;

    int ShownCaret => editor.Caret + composition.Length;
    FieldFace Face => Object.GetOrAdd<FieldFace>();

    public void OnPointerDown(PointerEvent pointer)
    {
        bool isEntered = !HasFocus;
        Stage.Service<Keyboard>().Focus = this;
        if (!isEntered || !SelectsAll) PlaceCaret(pointer, extendsSelection: false);
    }

    public Hover HoverAt(Vector2 point) => Hover.Lit;
    public bool TakesDrag(PointerEvent pointer) => pointer.IsSideways;
    public void OnBeginDrag(PointerEvent pointer) { }
    public void OnDrag(PointerEvent pointer) => PlaceCaret(pointer, extendsSelection: true);
    public void OnEndDrag(PointerEvent pointer) { }

    public void Update()
    {
        if (!HasFocus) return;
        sinceLastKey += Time.UnscaledDeltaTime;
        ShowCaret();
    }

    internal void BeginEditing()
    {
        HasFocus = true;
        if (SelectsAll) editor.Press(Key.SelectAll, extendsSelection: false);
        Show();
    }

    internal void EndEditing()
    {
        // The player has seen these words standing in the field, and means them.
        if (composition != "") Insert(composition);
        HasFocus = false;
        editor.Reset(Text);
        Show();
        EditEnded?.Invoke(Text);
    }

    internal void Insert(string words) => Edit(() => editor.Insert(words));

    internal void Compose(string words)
    {
        if (words != "" && editor.HasSelection) Insert("");
        composition = words;
        Show();
    }

    internal void Press(Key key, bool extendsSelection)
    {
        if (IsComposing || key is Key.Space) return; // the keys belong to the input method, and a space comes as a letter
        if (key is Key.Enter or Key.Escape) GiveUpFocus();
        else Edit(() => editor.Press(key, extendsSelection));
    }

    protected override void OnEnable()
    {
        var keyboard = Stage.Service<Keyboard>();
        if (TakesFocus && keyboard.Focus?.Object.Parent != Object.Parent) keyboard.Focus = this;
        Show();
    }

    protected override void OnDisable() => GiveUpFocus();

    void GiveUpFocus()
    {
        if (HasFocus) Stage.Service<Keyboard>().Focus = null;
    }

    void PlaceCaret(PointerEvent pointer, bool extendsSelection)
    {
        if (composition == "") Edit(() => editor.MoveTo(Face.IndexAt(Object.FromCanvas(pointer.Position)), extendsSelection));
    }

    void Edit(Action change)
    {
        string before = Text;
        composition = "";
        change();
        Show();
        if (Text != before) Changed?.Invoke(Text);
    }

    void Show()
    {
        if (!IsActiveAndEnabled) return;
        sinceLastKey = 0;
        Face.Hint = Hint;
        Face.Text = Text.Insert(editor.Caret, composition);
        Face.Selection = editor.Selection;
        Face.Composition = editor.Caret..ShownCaret;
        ShowCaret();
    }

    void ShowCaret()
    {
        bool isLit = sinceLastKey > LastBlink || sinceLastKey % (2 * BlinkSeconds) < BlinkSeconds;
        Face.Caret = HasFocus && isLit ? ShownCaret : null;
    }
}
