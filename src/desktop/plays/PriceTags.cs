using System.Text.RegularExpressions;
using Quillmoor.Api;
using Quillmoor.Screens;
using Quillmoor.Server;
using Quillmoor.Shell;

namespace Quillmoor.Desktop;

/// <summary>Players pay what they were shown: whatever the server takes out of their purse has stood on the screen at their last taps.</summary>
sealed partial class PriceTags(TestGame game)
{
    const int TapsRemembered = 3;

    readonly Queue<HashSet<int>> numbersAtTaps = [];
    Purse? purse;
    long writes;

    [GeneratedRegex(@"\d[\d,]*")]
    private static partial Regex Number { get; }

    public void NoteTap()
    {
        // While a call is under way, nothing new is agreed to: not on the news of its failure either, after which it is sent again.
        if (SystemManager.Instance.Connecting.IsActive) return;
        if (numbersAtTaps.Count == TapsRemembered) numbersAtTaps.Dequeue();
        numbersAtTaps.Enqueue(
        [
            .. from words in Eyes.Words
               from Match number in Number.Matches(words)
               select int.TryParse(number.Value.Replace(",", ""), out int value) ? value : 0,
        ]);
    }

    /// <summary>Called after each frame.</summary>
    /// <exception cref="PlayFailure">The player has paid another sum.</exception>
    public void Watch()
    {
        if (!game.IsServed || game.Server.Player.Writes == writes) return;
        var before = purse;
        LookIntoPurse();
        if (before is null || purse is null || before.Player != purse.Player || purse.Player != Caches.User.User.id) return;
        Check("gold", before.Gold - purse.Gold);
        Check("gems", before.Gems - purse.Gems);
    }

    /// <summary>Also after a change that is no payment.</summary>
    public void LookIntoPurse()
    {
        writes = game.Server.Player.Writes;
        purse = game.Server.Player.Purse;
    }

    /// <summary>Of the materials that a feeding has not needed, none is paid for.</summary>
    static bool IsShareOfMeal(int paid) => Eyes.Models.OfType<GrowContext>().Any(
        page => page.SelectedCounts > 0 && paid < page.Cost && paid % (page.Cost / page.SelectedCounts) == 0);

    void Check(string what, int paid)
    {
        if (paid > 0 && !numbersAtTaps.Any(numbers => numbers.Contains(paid)) && !IsShareOfMeal(paid))
            throw new PlayFailure($"The player has paid {paid} {what}, and was not shown that price.");
    }
}
