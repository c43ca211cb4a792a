using System.Globalization;

namespace Quillmoor.Engine;

/// <summary>One line of text with a caret and a selection. It moves by whole characters as a reader sees them, never by halves.</summary>
sealed class TextEditor
{
    int anchor;

    public string Text { get; private set; } = "";
    public int Caret { get; private set; }
    public Range Selection => Math.Min(anchor, Caret)..Math.Max(anchor, Caret);
    public bool HasSelection => anchor != Caret;

    /// <summary>In characters as a reader sees them; 0 is no limit.</summary>
    public int MaxLength { get; set; }

    int Before => StringInfo.ParseCombiningCharacters(Text).LastOrDefault(start => start < Caret);
    int After => Caret + StringInfo.GetNextTextElementLength(Text, Caret);

    public void Reset(string text)
    {
        Text = text;
        MoveTo(text.Length, false);
    }

    /// <summary>Within a character, which only a pointer or a letter that joins its neighbour can hit, the caret goes behind it.</summary>
    public void MoveTo(int index, bool extendsSelection)
    {
        Caret = StringInfo.ParseCombiningCharacters(Text).FirstOrDefault(start => start >= index, Text.Length);
        if (!extendsSelection) anchor = Caret;
    }

    /// <summary>Puts words in the place of the selection, as far as there is room and without line breaks.</summary>
    public void Insert(string words)
    {
        string before = Text[..Selection.Start], after = Text[Selection.End..];
        var fitting = new StringInfo(string.Concat(words.Where(character => !char.IsControl(character))));
        int room = MaxLength > 0 ? Math.Max(0, MaxLength - new StringInfo(before + after).LengthInTextElements) : int.MaxValue;
        before += fitting.LengthInTextElements <= room ? fitting.String : fitting.SubstringByTextElements(0, room);
        Text = before + after;
        MoveTo(before.Length, false);
    }

    public void Press(Key key, bool extendsSelection)
    {
        bool collapses = HasSelection && !extendsSelection;
        switch (key)
        {
            case Key.Left: MoveTo(collapses ? Selection.Start.Value : Before, extendsSelection); break;
            case Key.Right: MoveTo(collapses ? Selection.End.Value : After, extendsSelection); break;
            case Key.Home: MoveTo(0, extendsSelection); break;
            case Key.End: MoveTo(Text.Length, extendsSelection); break;
            case Key.Backspace: Erase(Before); break;
            case Key.Delete: Erase(After); break;
            case Key.SelectAll: (anchor, Caret) = (0, Text.Length); break;
            case Key.Copy when HasSelection: Clipboard.Text = Text[Selection]; break;
            case Key.Cut when HasSelection:
                Clipboard.Text = Text[Selection];
                Insert("");
                break;
            case Key.Paste: Insert(Clipboard.Text); break;
        }
    }

    void Erase(int neighbour)
    {
        if (!HasSelection) anchor = neighbour;
        Insert("");
    }
}
