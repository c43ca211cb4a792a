namespace Quillmoor.Battle;

/// <summary>The master rows that a battle reads. Each look-up answers null for an id it doesn't know.</summary>
public interface IBattleMasters
{
    MonsterModel? GetMonster(int id);
    SkillModel? GetSkill(int id);
    EffectModel? GetEffect(int id);
    StarModel? GetStar(int starId);
    LimitOverModel? GetLimitOver(int id);
    FormationModel? GetFormation(int id);
    FormationLevelModel? GetFormationLevel(int formationId, int level);
}
