namespace Quillmoor.Engine;

/// <summary>What ends between two letters, from the worst place for a line's end to the best.</summary>
enum Seam { None, Syllable, Word, Clause, Sentence }

/// <summary>
/// Where a line may end: after a space or a hyphen, between a sentence and a bracket, and between Japanese characters unless their
/// rules forbid it.
/// </summary>
static class LineBreaks
{
    /// <summary>From here on come kana, kanji and their punctuation.</summary>
    const int FirstWideCharacter = 0x2E80;

    const string NeverFirst = "、。，．・：；？！…‥ー～〜々ゝゞヽヾ）］｝」』】〕〉》’”％ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ,.:;?!)]}%";
    const string NeverLast = "（［｛「『【〔〈《‘“([{";
    const string SentenceEnds = "。！？.!?";

    /// <summary>Not a comma between spaced words: a line reads on over it, and would only leave a hole.</summary>
    const string ClauseEnds = "、，：；";
    const string Particles = "がでとにのはへも";

    /// <summary>In letters. What is longer in quotation marks is speech.</summary>
    const int LongestName = 12;

    /// <summary>What often comes second in a compound, and the kana in which its first verb ends: 受け取る, くり返す, 落とし物.</summary>
    const string SecondParts = "取入返消継替越出込切捨合直戻回続付上変始終物主書弱中後", FirstVerbEnds = "えきけしせちねびべみめりれ";

    /// <summary>The seam in front of a letter, which is not the first.</summary>
    public static Seam Before(ReadOnlySpan<Letter> letters, int index)
    {
        Letter before = letters[index - 1], after = letters[index];
        if (after.IsSpace || (before.Markup.IsWhole && after.Markup.IsWhole)) return Seam.None;
        if (before.IsSpace) return index > 1 ? AfterSpace(letters[index - 2], after) : Seam.Word;
        if (IsAmong(NeverFirst, after) || IsAmong(NeverLast, before) || before.CodePoint == Letter.PictureMark) return Seam.None;
        if (before.CodePoint is '-' or '/') return IsDigit(after) || after.CodePoint == '/' ? Seam.None : Seam.Syllable;
        if (IsAmong(SentenceEnds, before) && IsAmong(NeverLast, after)) return Seam.Sentence;
        if (before.CodePoint < FirstWideCharacter && after.CodePoint < FirstWideCharacter) return Seam.None;
        return Pause(before) ?? (StartsPhrase(letters, index) && !IsWithinName(letters, index) ? Seam.Word : Seam.Syllable);
    }

    /// <summary>A word keeps its number, and a number its particle: level 1, 01/06 00:00 に.</summary>
    static Seam AfterSpace(in Letter word, in Letter next) =>
        Pause(word) ?? (word.CodePoint < FirstWideCharacter && (IsDigit(next) || IsHiragana(next)) ? Seam.Syllable : Seam.Word);

    /// <summary>A name in quotation marks stays whole, such as that of a button: 「おまかせ交代」.</summary>
    static bool IsWithinName(ReadOnlySpan<Letter> letters, int index)
    {
        int start = index - 1, end = index;
        while (start >= 0 && IsInsideName(letters[start])) start--;
        while (end < letters.Length && IsInsideName(letters[end])) end++;
        return start >= 0 && end < letters.Length && end - start - 1 <= LongestName
            && letters[start].CodePoint == '「' && letters[end].CodePoint == '」';
    }

    static bool IsInsideName(in Letter letter) => letter.CodePoint is not ('「' or '」') && !letter.IsSpace && Pause(letter) is null;

    static Seam? Pause(in Letter mark) => IsAmong(SentenceEnds, mark) ? Seam.Sentence : IsAmong(ClauseEnds, mark) ? Seam.Clause : null;

    /// <summary>Japanese has no spaces, but its phrases end in hiragana, and most begin with something else.</summary>
    static bool StartsPhrase(ReadOnlySpan<Letter> letters, int index)
    {
        Letter before = letters[index - 1], after = letters[index];
        if (before.CodePoint is 'を' or '・' || IsAmong(NeverLast, after)) return true;
        if (!IsHiragana(after)) return IsHiragana(before) && !Clings(after, before) && !EndsInPrefix(letters[..index]);
        if (IsPolite(letters[index..]) || JoinsKanaNouns(letters, index)) return true;
        return EndsInParticle(letters[..index]) && !GoesOn(before, after);
    }

    /// <summary>もう一度|お試しください.</summary>
    static bool IsPolite(ReadOnlySpan<Letter> phrase) =>
        phrase.Length > 1 && phrase[0].CodePoint is 'お' or 'ご' && !IsHiragana(phrase[1]) && CanBearParticle(phrase[1]);

    /// <summary>この端末, ひと休み. But not クエストなどの.</summary>
    static bool EndsInPrefix(ReadOnlySpan<Letter> phrase) => phrase.Length > 1 && phrase[^1].CodePoint switch
    {
        'の' => IsAmong("こそあど", phrase[^2]) && !(phrase.Length > 2 && phrase[^3].CodePoint == 'な'),
        'と' => phrase[^2].CodePoint == 'ひ',
        _ => false,
    };

    /// <summary>クエストに, クエストには.</summary>
    static bool EndsInParticle(ReadOnlySpan<Letter> phrase)
    {
        if (phrase.Length < 2 || !IsAmong(Particles, phrase[^1])) return false;
        return CanBearParticle(phrase[^2])
            || phrase.Length > 2 && phrase[^1].CodePoint is 'は' or 'も' && IsAmong("にでと", phrase[^2]) && CanBearParticle(phrase[^3]);
    }

    /// <summary>ひだねの|つぼみ: の after a noun of three kana or more, and not one that only looks so: たのしい, そのまま.</summary>
    static bool JoinsKanaNouns(ReadOnlySpan<Letter> letters, int index)
    {
        if (index < 4 || index + 1 >= letters.Length || letters[index - 1].CodePoint != 'の') return false;
        foreach (ref readonly var letter in letters[(index - 4)..(index + 2)])
            if (!IsHiragana(letter) || letter.CodePoint == 'を') return false;
        return !IsAmong(Particles + "こそあどた", letters[index - 2]) && !IsAmong(Particles + "かなよねだ", letters[index]);
    }

    static bool CanBearParticle(in Letter letter) =>
        !IsHiragana(letter) && !letter.IsSpace && !IsAmong(NeverLast, letter) && Pause(letter) is null;

    /// <summary>Whether the word goes on after what looks like its particle.</summary>
    static bool GoesOn(in Letter particle, in Letter after) => IsAmong(Particles + "すきし", after) || particle.CodePoint switch
    {
        'が' => IsAmong("らりるれ", after), // 上がる, 広がり
        'に' => IsAmong("つよだ", after), // について, によって, にだけ
        'は' => after.CodePoint == 'ず', // はずす
        'も' => after.CodePoint == 'ら', // もらう
        _ => false,
    };

    static bool Clings(in Letter after, in Letter before) => (before.CodePoint, after.CodePoint) switch
    {
        ('お' or 'ご', _) => true,
        ('に', '入') => true, // 手に入る, 気に入る
        ('の', '間' or '実') => true, // 3ターンの間, ひなたの実
        ('い', '出' or '切') => true, // 思い出す, 使い切る
        ('う', '一' or '少') => true, // もう一度, もう少し
        ('び', '山') or ('じ', '谷') => true, // おきび山, もみじ谷
        _ => IsAmong(FirstVerbEnds, before) && IsAmong(SecondParts, after),
    };

    static bool IsDigit(in Letter letter) => letter.CodePoint is >= '0' and <= '9';

    static bool IsHiragana(in Letter letter) => letter.CodePoint is >= 'ぁ' and <= 'ゖ';

    static bool IsAmong(string characters, in Letter letter) =>
        letter.CodePoint <= char.MaxValue && characters.Contains((char)letter.CodePoint);
}
