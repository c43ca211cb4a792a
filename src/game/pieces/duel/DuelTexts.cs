namespace Quillmoor.Screens;

/// <summary>The keys of the texts of a battle between two players' parties.</summary>
[TextKey]
static class DuelTexts
{
    public const string OurPartyEnters = "PVP_INGAME_TEXT2";
    public const string TheirPartyEnters = "PVP_INGAME_TEXT7";
    public const string PartyBeaten = "PVP_INGAME_TEXT3";
    public const string TooLate = "DUEL_TOO_LATE";
    public const string Overtaken = "DUEL_OVERTAKEN";
}
