namespace Quillmoor.Screens;

/// <summary>A kind of monster that waits in a quest.</summary>
public sealed partial class QuestDetailEnemyContext(MonsterModel monster) : Context
{
    [PropertyName] public partial string AssetName { get; set; } = monster.iconAssetName;
    [PropertyName] public partial int Rarity { get; set; } = monster.rarity;
    [PropertyName] public partial ElementType ElementType { get; set; } = monster.elementType;

    [EventMethod] void Select() => Hub.OpenMonsterInfoDialog(monster.id, this);
}

/// <summary>One effect of a skill with which a whole wave begins.</summary>
public sealed partial class QuestDetailPartySkillContext : Context
{
    public QuestDetailPartySkillContext(EffectModel effect)
    {
        var type = effect.type;
        var look = PassiveEffectUtility.GetAssetData(type) is { HasIcon: true } lasting ? lasting : EffectUtility.GetAssetData(type);
        EffectIcon = look.IconPath;
        EffectName = look.TextTag == "" ? "" : Texts.Get(look.TextTag);
    }

    [PropertyName] public partial string EffectIcon { get; set; }
    [PropertyName] public partial string EffectName { get; set; }
}

/// <summary>A skill that an enemy uses in a fixed turn.</summary>
public sealed partial class QuestDetailTurnSkillContext(QuestWaveTurnSkillModel row) : Context
{
    [PropertyName]
    public partial string Text { get; set; } =
        Texts.Format(QuestTexts.SkillOfTurn, row.turn, Caches.Master.GetSkill(row.skillId)?.GetDescription());
}
