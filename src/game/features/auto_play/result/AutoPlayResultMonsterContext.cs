namespace Quillmoor.Screens;

/// <summary>One of the party on the result panel, with stats that the player may keep to themselves.</summary>
public sealed partial class AutoPlayResultMonsterContext : Context
{
    const string Hidden = "???";

    readonly StatSet stats;

    public AutoPlayResultMonsterContext(UserMonsterModel monster, bool hideStatus)
    {
        stats = StatSet.Of(monster);
        IconAssetName = monster.Species.iconAssetName;
        ElementType = monster.Species.elementType;
        LvText = Texts.Format("AUTOPLAYRESULT_MONSTERLV", monster.level);
        SetStatus(hideStatus);
    }

    [PropertyName] public partial string IconAssetName { get; set; } = "";
    [PropertyName] public partial ElementType ElementType { get; set; }
    [PropertyName] public partial string LvText { get; set; } = "";
    [PropertyName] public partial string Hp { get; set; } = "";
    [PropertyName] public partial string Atk { get; set; } = "";
    [PropertyName] public partial string Def { get; set; } = "";
    [PropertyName] public partial string Mat { get; set; } = "";
    [PropertyName] public partial string Mdf { get; set; } = "";
    [PropertyName] public partial string Spd { get; set; } = "";

    public void SetStatus(bool hideStatus)
    {
        Hp = Shown(stats.Hp);
        Atk = Shown(stats.Attack);
        Def = Shown(stats.Defense);
        Mat = Shown(stats.MagicAttack);
        Mdf = Shown(stats.MagicDefense);
        Spd = Shown(stats.Speed);

        string Shown(int value) => hideStatus ? Hidden : $"{value}";
    }
}
