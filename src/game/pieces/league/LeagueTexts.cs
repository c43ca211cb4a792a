/*
 * Holds lookup keys, not display words: pages and boxes pass them to Texts.Get when they need the
 * text.
 */
namespace Quillmoor.Screens;

/// <summary>The keys of the texts that PvP and the arena show around their battles.</summary>
[TextKey]
static class LeagueTexts
{
    /// <summary>
    /// EnergyItemBox.Offer looks this up first, then sets the words into its refill question.
    /// </summary>
    public const string BattleEnergy = "PVP_MAINMENU_TEXT34";
    public const string Price = "MATCH_PRICE";
    public const string DefenceHeld = "PVP_MAINMENU_TEXT37";
    public const string BattleLogTitle = "PVP_MAINMENU_TEXT38";
    public const string FriendsTitle = "FRIEND_TEXT6";
    public const string OwnName = "INGAME_TEXT1";

    public const string ChooseRate = "PVP_REWARD_TEXT1";
    public const string RateBand = "PVP_REWARD_TEXT2";
    /// <summary>
    /// Joined directly to the text of the band that holds the player's rate, so any space between
    /// must come from the texts.
    /// </summary>
    public const string OwnBandMark = "PVP_REWARD_TEXT4";

    public const string LeavingWarning = "SYSTEM_MESSAGE67";
    public const string LeavingPenalty = "SYSTEM_MESSAGE68";
}
