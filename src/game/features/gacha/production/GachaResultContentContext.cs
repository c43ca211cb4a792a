namespace Quillmoor.Screens;

/// <summary>One egg of the ring, and what is in it.</summary>
public sealed partial class GachaResultContentContext : GachaPrizeContext
{
    /// <param name="metMonsterIds">Gets this one, too: of two alike, only the first is new.</param>
    public GachaResultContentContext(GachaResultModel result, ISet<int> metMonsterIds) : base(result.gachaContent)
    {
        Prize = result.gachaContent;
        bool isMonster = Prize.Kind == GameObjectType.Monster;
        Rarity = result.rarity;
        IsNew = isMonster && metMonsterIds.Add(Prize.gameObjectId);
        EggAssetName = isMonster ? $"gacha_{Rarity:000}" : $"{Rarity:000}";
    }

    public GachaContentModel Prize { get; }
    public bool IsNew { get; }

    /// <summary>It is worth the whole screen; the others hatch where they lie.</summary>
    public bool NeedHachePerformance => Rarity >= GachaResultModel.LowestRare || IsNew;

    [PropertyName] public partial string EggAssetName { get; set; }

    /// <summary>It lies in the middle, not on a ring.</summary>
    [PropertyName] public partial bool IsAlone { get; set; }

    /// <summary>Its place on the ring, clockwise from the top, and the turn that sets it upright again.</summary>
    [PropertyName] public partial float Angle { get; set; }
    [PropertyName] public partial float Upright { get; set; }

    [PropertyName] public partial bool IsHatched { get; private set; }
    [PropertyName] public partial bool IsShaking { get; private set; }

    public void Place(int index, int count)
    {
        IsAlone = count == 1;
        Angle = 360f * index / count;
        Upright = -Angle;
    }

    public void PlayShake() => IsShaking = true;

    public void PlayHatch() => (IsShaking, IsHatched) = (false, true);
}
