/*
 * Gives names to text keys of the monster box; the constants hold keys to be looked up, as the
 * detail state does with FullyGrown through Texts.Get, not the wording itself.
 */
namespace Quillmoor.Screens;

/// <summary>The keys of the monster box's texts.</summary>
[TextKey]
static class MonsterBoxTexts
{
    public const string OtherMonstersTab = "MONSTERBOX_TEXT3";
    public const string SameMonsterTab = "MONSTERBOX_TEXT4";
    public const string FullyGrown = "SYSTEM_MESSAGE51";

    public const string NotMinted = "EVOLUTION_ERROR_1";
    public const string NoFormsLeft = "EVOLUTION_ERROR_2";
    public const string TooFewItems = "EVOLUTION_ERROR_3";
    public const string LevelTooLow = "EVOLUTION_ERROR_4";
    public const string EvolutionClosed = "ERROR_MESSAGE30150";
}
