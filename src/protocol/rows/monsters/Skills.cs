namespace Quillmoor.Protocol;

/// <summary>An active, passive or party skill: a list of effects.</summary>
[Updatable]
public sealed partial class SkillModel
{
    public const int PassiveCategory = 1;
    public const int ActiveCategory = 2;

    /// <summary>Of a monster's first skill: the filter has no button for more.</summary>
    public const int LongestCastTime = 6;

    public int id;
    public string name = "";
    public string nameEN = "";
    public string description = "";
    public string descriptionEN = "";
    public string effectIds = ""; // joined by "_"
    public int categoryType;
    public int type;
    public string performanceType = "";
    public int castTime;
    public int hate;
    public string iconAssetName = "";
    public string createdAt = "";
    public string updatedAt = "";

    public int[] castEffectIds => [.. PackedList.Integers(effectIds, '_')];

    /// <summary>How many turns a monster's first skill charges: one fewer with each level that the monster's skill has gained.</summary>
    public int CastTimeAt(int skillLevel) => castTime - (skillLevel - 1);
}

/// <summary>The chance of reaching one skill level.</summary>
[Updatable]
public sealed partial class SkillLevelModel
{
    public int id;
    public int skillLevelGroupId;
    public int level;
    public float rate;
}

/// <summary>One thing that a skill does in battle.</summary>
[Updatable]
public sealed partial class EffectModel
{
    public int id;
    public EffectType type;
    public int categoryType;
    public int attackType;
    public int count;
    public int targetType;
    public int minRange;
    public int maxRange;
    public int hitRate;
    public string option = ""; // the parameters, joined by "_"
    public string performanceType = "";

    /// <summary>How strong a passive effect is, in percent: its third parameter. Null when that is no number.</summary>
    public int? GetMagnitude() =>
        WireNumber.Float(option.Split('_').ElementAtOrDefault(2)) is { } share ? (int)MathF.Round(share * 100) : null;
}
