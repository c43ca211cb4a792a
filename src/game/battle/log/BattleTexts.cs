namespace Quillmoor.Battle;

/// <summary>
/// The keys of what a battle says whichever side it is about. Sentences with a key for each side are in <see cref="BattleLogTexts"/>.
/// </summary>
[TextKey]
static class BattleTexts
{
    public const string WaveBegins = "INGAME_LOG1";
    public const string EnemyPartySkillHeader = "INGAME_TEXT11";
    public const string EnemyPartySkill = "INGAME_LOG36";
    public const string EventBonus = "INGAME_LOG40";
    public const string EventBonusGrows = "INGAME_LOG_EVENT_BONUS_GROWS";
    public const string EffectTookHold = "INGAME_LOG4";
    public const string EffectAtWork = "INGAME_LOG5";
    public const string EffectWearsOff = "INGAME_LOG8";
    public const string EffectsAtWork = "INGAME_LOG_MANY_WORK";
    public const string EffectsWearOff = "INGAME_LOG_MANY_WEAR_OFF";
    public const string AllMissed = "INGAME_LOG35";
    public const string AllResisted = "INGAME_LOG_ALL_RESISTED";
    public const string NoHarm = "INGAME_LOG_NO_HARM";
    public const string Reflected = "INGAME_LOG37";
    public const string Revived = "INGAME_LOG3";
}
