/*
 * Reads an attribute's text into an Expression that can be evaluated later for any view model.
 * Parse cuts the text into plain stretches and braces, and joins the parts. Braces picks the form
 * by its signs and may call Parse again for keys and answers, so braces can nest. Outside does the
 * scanning for both, skipping whatever stands in inner braces.
 */
using System.Globalization;

namespace Quillmoor.DataBind;

/// <summary>Reads the braces in an attribute. A mistake is a <see cref="FormatException"/>.</summary>
/// <param name="findValue">Looks a path up in the view model of the place where it is written.</param>
sealed class ExpressionParser(Func<string, ModelValue> findValue)
{
    public Expression Parse(string text)
    {
        Expression? whole = null;
        // Each part ends beyond its start, so the loop moves on. In 'elements/{Type}' the first
        // part is 0..9; the brace runs from 9 to 14, and 10..14 is 'Type'.
        for (int at = 0; at < text.Length;)
        {
            int end = text[at] == '{' ? Closing(text, at) + 1 : PlainEnd(text, at);
            var part = text[at] == '{' ? Braces(text[(at + 1)..(end - 1)].Trim()) : new Constant(text[at..end]);
            // AsText is asked only when parts are joined, so a lone '{IsLock}' may remain yes or
            // no.
            whole = whole is null ? part : Join(AsText(whole), AsText(part));
            at = end;
        }
        return whole ?? new Constant("");
    }

    /// <summary>
    /// Plain texts meet when a brace comes down to a constant: 'a{!}' becomes the one constant
    /// 'ayes'.
    /// </summary>
    static Expression Join(Expression head, Expression tail) =>
        (head, tail) is (Constant { Value: string first }, Constant { Value: string second })
            ? new Constant(first + second)
            : new Joined(head, tail);

    static Expression AsText(Expression part) => part switch
    {
        Question question => throw NoText(question.Subject),
        ModelValue flag when flag.Type == typeof(bool) => throw NoText(flag),
        _ => part,
    };

    static FormatException NoText(ModelValue flag) =>
        new($"'{flag.Path.Name}' is yes or no, and can't be part of a text: write {{!A}} or {{A ? this : that}}.");

    Expression Braces(string inside)
    {
        // A view that denies its parameter may be given a denial.
        if (inside.StartsWith("!!", StringComparison.Ordinal)) return Braces(inside[2..]);
        // Tested before '#' and '=', which may belong to the question or the answers, as in
        // '{SortType=HP ? a : b}'.
        if (Outside(inside, "?") is >= 0 and var mark) return ParseChoice(inside[..mark].Trim(), inside[(mark + 1)..]);
        if (inside.StartsWith('#')) return new TableText(Parse(inside[1..]));

        // A template's empty parameter leaves {}, which is nothing or no, or {!}, which is yes.
        if (inside is "" or "!") return new Constant(inside == "" ? "" : "yes");
        if (inside.StartsWith('!') || inside.Contains('=')) return ParseQuestion(inside);
        // Only the first colon splits: '{Time:hh:mm}' has the format 'hh:mm'. A format with '='
        // never gets here, as it is taken for a question.
        return inside.Split(':', 2) is [var path, var format] ? ValueFormats.Apply(findValue(path.Trim()), format) : findValue(inside);
    }

    Expression ParseChoice(string question, string answers)
    {
        // A spaced colon goes first, so an answer may hold a bare one: '{A ? x:1 : y}' gives 'x:1'
        // and 'y'. Without any colon the second answer is empty.
        int colon = Outside(answers, " : ") is >= 0 and var spaced ? spaced + 1 : Outside(answers, ":");
        var yes = Parse((colon < 0 ? answers : answers[..colon]).Trim());
        var no = Parse(colon < 0 ? "" : answers[(colon + 1)..].Trim());
        // An emptied parameter leaves no path to ask: nothing counts as no, and a lone '!' as yes.
        return question switch { "" => no, "!" => yes, _ => new Choice(ParseQuestion(question), yes, no) };
    }

    Question ParseQuestion(string text)
    {
        // Must precede the split, which would turn 'A!=x' into a search for 'A!'.
        if (text.IndexOfAny(['&', '|', '<', '>']) >= 0 || text.Contains("!=") || text.Contains("=="))
            throw new FormatException(
                $"'{text}': views know {{A}}, {{!A}}, {{A=x}} and {{!A=x}} only. Work the rest out in the view model.");

        string[] sides = text.TrimStart('!').Split('=', 2, StringSplitOptions.TrimEntries);
        var subject = findValue(sides[0]);
        if (sides.Length == 1 && !Question.CanAsk(subject.Type))
            throw new FormatException($"'{sides[0]}' is a {subject.Type.Name}, neither yes nor no: compare it, as in {{{sides[0]}=1}}.");
        return new Question(subject, sides.Length == 1 ? null : Comparand(sides[1], subject.Type), text.StartsWith('!'));
    }

    /// <summary>
    /// Gives the comparand the subject's own type, because Answer compares with Equals and an int
    /// never equals the text '3'. A boxed nullable is its plain value, hence the unwrapping.
    /// </summary>
    static object Comparand(string word, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type.IsEnum)
            return Enum.GetNames(type).Contains(word)
                ? Enum.Parse(type, word)
                : throw Spelling.Unknown($"{type.Name} has no", word, Enum.GetNames(type));
        try
        {
            return Convert.ChangeType(word, type, CultureInfo.InvariantCulture);
        }
        catch (Exception unfit) when (unfit is FormatException or OverflowException or InvalidCastException)
        {
            throw new FormatException($"A {type.Name} can't be compared with '{word}'.");
        }
    }

    static int PlainEnd(string text, int from) => text.IndexOfAny(['{', '}'], from) switch
    {
        < 0 => text.Length,
        var brace when text[brace] == '{' => brace,
        _ => throw new FormatException($"'{text}' closes a brace that it has not opened."),
    };

    /// <summary>
    /// The search starts behind the opening brace, so inner pairs cancel out and the first '}' at
    /// depth zero is the partner.
    /// </summary>
    static int Closing(string text, int opening) =>
        Outside(text[(opening + 1)..], "}") is >= 0 and var found
            ? opening + 1 + found
            : throw new FormatException($"'{text}' leaves a brace open.");

    /// <summary>Where a sign first stands outside any braces.</summary>
    static int Outside(string text, string sign)
    {
        for (int i = 0, depth = 0; i < text.Length; i++)
        {
            // Compared before the depth changes; otherwise a closing brace sought at depth zero
            // would be counted and missed.
            if (depth == 0 && text.AsSpan(i).StartsWith(sign)) return i;
            depth += text[i] switch { '{' => 1, '}' => -1, _ => 0 };
        }
        return -1;
    }
}
