namespace Quillmoor.Battle;

/// <summary>The one place where a battle waits for the player.</summary>
public interface ISkillConfirmation
{
    /// <summary>
    /// Runs before a living unit decides. If it asks the player, it sets <see cref="BattleContext.IsSkillManual"/>,
    /// and for a yes <see cref="BattleContext.IsSkillConfirmYes"/> and <see cref="BattleContext.AskedSkill"/>.
    /// </summary>
    IEnumerator SkillConfirm(BattleCharacter nextCharacter);
}
