namespace Quillmoor.Engine;

/// <summary>Where a line may end: after a space or a hyphen, and between Japanese characters unless their rules forbid it.</summary>
static class LineBreaks
{
    /// <summary>From here on come kana, kanji and their punctuation.</summary>
    const int FirstWideCharacter = 0x2E80;

    const string NeverFirst = "、。，．・：；？！…‥ー～〜々ゝゞヽヾ）］｝」』】〕〉》’”％ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ,.:;?!)]}%";
    const string NeverLast = "（［｛「『【〔〈《‘“([{";

    public static bool Between(in Letter before, in Letter after)
    {
        if (after.IsSpace) return false;
        if (before.IsSpace) return true;
        if (IsAmong(NeverFirst, after) || IsAmong(NeverLast, before) || before.CodePoint == Letter.PictureMark) return false;
        if (before.CodePoint == '-') return after.CodePoint is not (>= '0' and <= '9');
        return before.CodePoint >= FirstWideCharacter || after.CodePoint >= FirstWideCharacter;
    }

    static bool IsAmong(string characters, in Letter letter) =>
        letter.CodePoint <= char.MaxValue && characters.Contains((char)letter.CodePoint);
}
