namespace Quillmoor.Screens;

/// <summary>An owned monster or star in a list: its face, the value that the list is sorted by, and its screen's marks.</summary>
public partial class MonsterCellContext : Context, INamedCell
{
    readonly SortType sortType;

    public MonsterCellContext(OwnedFacts facts, SortType sortType)
    {
        Facts = facts;
        this.sortType = sortType;
        Update();
    }

    public OwnedFacts Facts { get; private set; }

    /// <summary>For a star, this and <see cref="Monster"/> are those that it was made from.</summary>
    public UserMonsterModel UserMonster => Facts.Owned;
    public MonsterModel Monster => Facts.Species;
    public ulong UserMonsterId => UserMonster.id;
    public int MonsterId => Monster.id;

    /// <summary>Null in a monster's cell.</summary>
    [UnusedByGame] public UserStarModel? UserStar => (Facts as StarFacts)?.UserStar;

    [PropertyName] public partial string Name { get; set; } = "";

    /// <summary>Whether the name stands below the face.</summary>
    [PropertyName] public partial bool IsNamed { get; set; }
    [PropertyName] public partial string AssetName { get; set; } = "";
    [PropertyName] public partial bool IsStar { get; set; }
    [PropertyName] public partial int Rarity { get; set; }
    [PropertyName] public partial ElementType ElementType { get; set; }
    [PropertyName] public partial bool IsToken { get; set; }
    [PropertyName] public partial int BP { get; set; }
    [PropertyName] public partial int Level { get; set; }

    /// <summary>Whether the strip shows <see cref="TypeText"/> and <see cref="MainValue"/>; else it shows the level or the BP.</summary>
    [PropertyName] public partial bool IsViewParam { get; set; }
    [PropertyName] public partial bool IsSortByLevel { get; set; }
    [PropertyName] public partial string TypeText { get; set; } = "";
    [PropertyName] public partial int MainValue { get; set; }

    /// <summary>Whether a monster's stat shows with its individual value and the nature's factor.</summary>
    [PropertyName] public partial bool IsAdditionalData { get; set; }
    [PropertyName] public partial int IvValue { get; set; }
    [PropertyName] public partial string CcValue { get; set; } = "";

    // The marks. A screen sets those that mean something in it.
    [PropertyName] public partial bool IsSelected { get; set; }
    [PropertyName] public partial bool IsAvailable { get; set; } = true;
    [PropertyName] public partial bool IsNew { get; set; }
    [PropertyName] public partial bool IsLocked { get; set; }
    [PropertyName] public partial bool IsInQuestParty { get; set; }
    [PropertyName] public partial bool IsInPvpPartyOne { get; set; }
    [PropertyName] public partial bool IsInPvpPartyTwo { get; set; }
    [PropertyName] public partial bool IsInPvpPartyThree { get; set; }
    [PropertyName] public partial bool IsInArenaParty { get; set; }
    [PropertyName] public partial bool IsLimited { get; set; }
    [PropertyName] public partial int LimitedHour { get; set; }
    [PropertyName] public partial Matchup Matchup { get; set; }

    /// <summary>What it would add to the party in an event; empty for nothing.</summary>
    [PropertyName] public partial string BonusText { get; set; } = "";

    public bool IsInAnyParty => IsInQuestParty || IsInPvpPartyOne || IsInPvpPartyTwo || IsInPvpPartyThree || IsInArenaParty;

    /// <summary>Where it doesn't, the factor beside the HP is always 1.</summary>
    protected virtual bool ShowsNatureOfHp => true;

    string StatLabel => Texts.Get($"STATUS_{sortType.ToSortTypeName()}");

    /// <summary>Shows the values as they are now. The marks stay.</summary>
    public virtual void Update()
    {
        Facts = Facts.Renewed();
        Name = Facts.Name == "" ? PortraitContext.Nameless : Facts.Name;
        IsStar = Facts is StarFacts;
        AssetName = Facts.AssetName;
        Rarity = Monster.rarity;
        ElementType = Monster.elementType;
        IsToken = IsStar ? Monster.isToken : UserMonster.isToken;
        Level = Facts.Level;
        BP = Facts.BP;
        LimitedHour = UserMonster.GetRemainingLimitedAt();
        if (IsStar) ShowValueOfStar();
        else ShowValueOfMonster();
    }

    /// <summary>Another value in place of the one that the list is sorted by.</summary>
    public void ShowValue(string name, int value)
    {
        IsViewParam = true;
        TypeText = name;
        MainValue = value;
    }

    /// <param name="number">1 to 3, or 0 for none.</param>
    public void MarkPvpParty(int number)
    {
        IsInPvpPartyOne = number == 1;
        IsInPvpPartyTwo = number == 2;
        IsInPvpPartyThree = number == 3;
    }

    void ShowValueOfMonster()
    {
        var stat = Facts.Stat(sortType);
        IsSortByLevel = sortType == SortType.Level;
        IsViewParam = sortType.IsAdditional();
        IsAdditionalData = IsViewParam;
        TypeText = IsViewParam ? StatLabel : "";
        MainValue = stat.Value;
        IvValue = stat.Individual;
        CcValue = $"×{(sortType == SortType.HP && !ShowsNatureOfHp ? 1 : stat.NatureFactor)}";
    }

    void ShowValueOfStar()
    {
        IsViewParam = true;
        (TypeText, MainValue) = sortType switch
        {
            SortType.BP => (Texts.Get("STATUS_BP"), BP),
            _ when sortType.IsAdditional() => (StatLabel, Facts.Stat(sortType).Value),
            _ => (Texts.Get("STATUS_LV"), Level),
        };
    }
}
