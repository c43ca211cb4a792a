namespace Quillmoor.Screens;

/// <summary>A token monster that the search has found, with the value that the order goes by.</summary>
public sealed partial class TokenMonsterSearchContentContext : PortraitContext
{
    public TokenMonsterSearchContentContext(UserMonsterModel tokenMonster, TokenSortType sortType)
    {
        Monster = tokenMonster;
        Introduce(tokenMonster);
        ID = $"#{tokenMonster.tokenId}";
        IsShowBP = sortType.IsShowBP();
        IsShowKizunaLv = sortType.IsShowKizunaLv();
        IsShowStatus = sortType.IsShowParameter();
        BPValue = tokenMonster.bp;
        KizunaLvValue = tokenMonster.kizunaLevel;
        StatusType = sortType.ToSortTypeName();
        StatusValue = sortType.StatIn(StatSet.Of(tokenMonster));
        IvValue = sortType.StatIn(StatSet.TalentsOf(tokenMonster));
        KizunaValue = sortType.StatIn(StatSet.BondOf(tokenMonster));
    }

    public UserMonsterModel Monster { get; }

    [PropertyName] public partial string ID { get; set; }

    [PropertyName] public partial bool IsShowBP { get; set; }
    [PropertyName] public partial int BPValue { get; set; }

    [PropertyName] public partial bool IsShowKizunaLv { get; set; }
    [PropertyName] public partial int KizunaLvValue { get; set; }

    [PropertyName] public partial bool IsShowStatus { get; set; }
    [PropertyName] public partial string StatusType { get; set; }
    [PropertyName] public partial int StatusValue { get; set; }
    [PropertyName] public partial int IvValue { get; set; }
    [PropertyName] public partial int KizunaValue { get; set; }
}
