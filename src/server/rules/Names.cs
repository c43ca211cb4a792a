using System.Globalization;
using System.Text;

namespace Quillmoor.Server;

/// <summary>Which names players may have, and what changing one costs.</summary>
sealed class Names(GameContent content)
{
    // Blank, though they count as letters, accents and signs.
    const string Fillers = "\u034F\u115F\u1160\u17B4\u17B5\u180B\u180C\u180D\u180F\u2800\u3164\uFFA0";

    // Small Cyrillic and Greek letters that look like Latin ones, or whose capitals do.
    const string LookAlikes = "авсԁеһніјкӏмоԛрѕтуԝхαβεζηικμνορτυχ";
    const string LookedLike = "abcdehhijklmoqpstywxabezhikmnoptux";

    /// <returns>The name as others will see it.</returns>
    public string Accept(string name)
    {
        string seen = string.Concat(name.EnumerateRunes().Where(IsSeen)).Normalize().Trim();
        if (FormValidater.DetectUserName(seen) != "") throw Refusal.Notify(ServerErrorCode.InvalidName, "A name has 1 to 10 letters.");

        // Full-width letters read the same as plain ones, and so do some of other alphabets.
        string plain = string.Concat(seen.Normalize(NormalizationForm.FormKC).ToLowerInvariant().Select(ReadAsLatin));
        if (content.ForbiddenWords.Any(row => plain.Contains(row.word, StringComparison.OrdinalIgnoreCase)))
            throw new Refusal(ErrorType.NgWord, ServerErrorCode.InvalidName, reason: ""); // the game would show it, in any language
        return seen;
    }

    /// <summary>Only another name counts as a change.</summary>
    public void Change(Player player, string name)
    {
        player.Profile.formerName = player.Profile.name;
        if (name == player.Profile.name) return;
        name = Accept(name);
        if (name == player.Profile.name) return;
        int price = NameChange.PriceAfter(player.Profile.nameChanges++);
        if (price > 0) player.Belongings.Take(new Reward(GameObjectType.Gem, GemModel.PAID_GEM_ID, price));
        player.Profile.name = name;
    }

    // What has no look of its own, such as a joiner, a change of direction or the selector of another form.
    static bool IsSeen(Rune letter) =>
        Rune.GetUnicodeCategory(letter) is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator
            or UnicodeCategory.ParagraphSeparator or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned)
        && letter.Value is not ((>= 0xFE00 and <= 0xFE0F) or (>= 0xE0100 and <= 0xE01EF))
        && !Fillers.Contains(letter.ToString(), StringComparison.Ordinal);

    static char ReadAsLatin(char letter) => LookAlikes.IndexOf(letter) is >= 0 and var place ? LookedLike[place] : letter;
}
