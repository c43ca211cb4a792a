using System.Text;
using System.Text.RegularExpressions;

namespace Quillmoor.Server;

/// <summary>Which names players may have, and what changing one costs.</summary>
sealed class Names(GameContent content)
{
    // Small Cyrillic and Greek letters that look like Latin ones, or whose capitals do.
    const string LookAlikes = "авсԁеһніјкӏмоԛрѕтуԝхαβεζηικμνορτυχ";
    const string LookedLike = "abcdehhijklmoqpstywxabezhikmnoptux";

    /// <returns>The name as others will see it.</returns>
    public string Accept(string name)
    {
        string seen = PlayerName.Clean(name);
        if (FormValidater.DetectUserName(seen) != "") throw Refusal.Notify(ServerErrorCode.InvalidName, "A name has 1 to 10 letters.");

        // A capital may begin a word, as in GameAdmin, or not, as in fUcK.
        string[] readings = [Plain(seen), Plain(Regex.Replace(seen, "(?<=[a-z])(?=[A-Z])|(?<=[A-Z])(?=[A-Z][a-z])", " "))];
        if (content.ForbiddenWords.Any(row => readings.Any(name => Holds(name, Plain(row.word)))))
            throw new Refusal(ErrorType.NgWord, ServerErrorCode.InvalidName, reason: ""); // the game would show it, in any language
        return seen;
    }

    /// <summary>Only another name counts as a change.</summary>
    /// <param name="number">That of the change which the player has agreed to pay for; 0 if nobody knows.</param>
    public void Change(Player player, string name, int number)
    {
        if (PlayerName.Clean(name) == PlayerName.Clean(player.Profile.name)) return;
        name = Accept(name);
        int price = NameChange.PriceAfter(player.Profile.nameChanges++);
        if (number != 0 && price != NameChange.PriceAfter(number - 1)) throw Refusal.Invalid("The player was told another price.");
        if (price > 0) player.Belongings.Take(new Reward(GameObjectType.Gem, GemModel.PAID_GEM_ID, price));
        player.Profile.formerName = player.Profile.name;
        player.Profile.name = name;
    }

    /// <summary>Yamashita is a good name, and so is ブラウンコーギー.</summary>
    static bool Holds(string name, string word)
    {
        string letters = word.Any(char.IsAsciiLetter) ? "[a-z]" : word.Any(letter => letter is >= 'ァ' and <= 'ヶ') ? "[ァ-ヶー]" : "[ぁ-ゖ]";
        return Regex.IsMatch(name, $"(?<!{letters}){Regex.Escape(word).Replace(@"\*", letters + "*")}(?!{letters})");
    }

    /// <summary>Full-width letters read the same as plain ones, and so do some of other alphabets.</summary>
    static string Plain(string text) => string.Concat(text.Normalize(NormalizationForm.FormKC).ToLowerInvariant()
        .Select(letter => LookAlikes.IndexOf(letter) is >= 0 and var place ? LookedLike[place] : letter));
}
