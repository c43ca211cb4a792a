using System.Globalization;
using System.Text;

namespace Quillmoor.Server;

/// <summary>Which names players may have, and what changing one costs.</summary>
sealed class Names(GameContent content)
{
    public void Check(string name)
    {
        if (FormValidater.DetectUserName(name) != "" || !name.EnumerateRunes().All(IsWritable))
            throw Refusal.Notify(ServerErrorCode.InvalidName, "A name has 1 to 10 letters.");

        // Full-width letters read the same as plain ones.
        string plain = name.Normalize(NormalizationForm.FormKC);
        if (content.ForbiddenWords.Any(row => plain.Contains(row.word, StringComparison.OrdinalIgnoreCase)))
            throw new Refusal(ErrorType.NgWord, ServerErrorCode.InvalidName, "The name holds a forbidden word.");
    }

    /// <summary>The name is sent along with every change of language, so only another name counts as a change.</summary>
    public void Change(Player player, string name)
    {
        if (name == player.Profile.name) return;
        Check(name);
        int price = NameChange.PriceAfter(player.Profile.nameChanges++);
        if (price > 0) player.Belongings.Take(new Reward(GameObjectType.Gem, GemModel.PAID_GEM_ID, price));
        player.Profile.name = name;
    }

    static bool IsWritable(Rune letter) =>
        Rune.GetUnicodeCategory(letter) is not (UnicodeCategory.Control or UnicodeCategory.OtherNotAssigned);
}
