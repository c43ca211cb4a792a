namespace Quillmoor.Screens;

/// <summary>The hatch show: an egg cracks, and out comes a monster or an item. <see cref="HatchShow"/> plays it.</summary>
public sealed partial class HatchedMonsterContext : Context
{
    [EventMethod] public Action? SelectSkip;
    [EventMethod] public Action? SelectOK;
    [EventMethod] public Action? SelectShare;

    /// <summary>For a show that is one of several: if this is set, there is a button that skips them all.</summary>
    [EventMethod] public Action? SelectGachaSkip;

    const float HurriedSpeed = 100;

    MonsterModel? monster;

    public SEType Fanfare { get; set; } = SEType.GetNew;

    /// <summary>How long after it has leapt out it says hello: when the fanfare has been heard.</summary>
    public float SecondsUntilCall { get; private set; } = 1.4f;

    /// <summary>
    /// What players collect for has a grander show: the light goes out before it, and the monster leaps out as light, with its element
    /// sweeping the screen, before one sees who it is.
    /// </summary>
    [PropertyName] public partial bool IsGrand { get; set; }

    [PropertyName] public partial int PerformanceEggRarity { get; set; } = 1;
    [PropertyName] public partial string PerformanceEggAssetName { get; set; } = "";

    [PropertyName] public partial bool IsItem { get; set; }
    [PropertyName] public partial bool IsNew { get; set; }
    [PropertyName] public partial bool PerformanceIsToken { get; set; }
    [PropertyName] public partial int PerformanceMonsterRarity { get; set; } = 1;
    [PropertyName] public partial string PerformanceMonsterName { get; set; } = "";
    [PropertyName] public partial string PerformanceMonsterAssetName { get; set; } = "";
    [PropertyName] public partial string PerformanceItemAssetName { get; set; } = "";
    [PropertyName] public partial ElementType ElementType { get; set; }
    [PropertyName] public partial string HATCH_TEXT { get; set; } = "";

    /// <summary>What the book says of the monster, or what the item is good for.</summary>
    [PropertyName] public partial string Description { get; set; } = "";

    /// <summary>The mark for a token monster that is not new.</summary>
    [PropertyName] public partial bool ShowRare { get; set; }

    [PropertyName] public partial bool CanSkipAll { get; set; }

    /// <summary>The egg has burst.</summary>
    [PropertyName] public partial bool IsRevealed { get; set; }

    /// <summary>One sees who has come out.</summary>
    [PropertyName] public partial bool IsSeen { get; set; }

    /// <summary>Where the element's large effect plays.</summary>
    [PropertyName] public partial SceneObject? SweepAnchor { get; }

    /// <summary>OK and share are offered.</summary>
    [PropertyName] public partial bool IsAfterAnimation { get; set; }

    public static HatchedMonsterContext OfMonster(MonsterModel monster, string eggAssetName, int eggRarity, bool isNew) => new()
    {
        monster = monster,
        PerformanceEggAssetName = eggAssetName,
        PerformanceEggRarity = eggRarity,
        PerformanceIsToken = monster.isToken,
        PerformanceMonsterRarity = monster.rarity,
        PerformanceMonsterName = monster.GetName(),
        PerformanceMonsterAssetName = monster.iconAssetName,
        ElementType = monster.elementType,
        Description = monster.GetDescription(),
        IsNew = isNew,
        IsGrand = monster.rarity >= GachaResultModel.LowestRare || monster.isToken,
        ShowRare = monster.isToken && !isNew,
        Fanfare = monster.isToken ? SEType.GetRare : SEType.GetNew,
        HATCH_TEXT = Texts.Format("HATCH_MONSTER_TEXT", monster.GetName()),
        SelectShare = () => SnsShareManager.Instance.ShareGetMonster(monster),
    };

    public static HatchedMonsterContext OfItem(CommonGameObjectParam item, string eggAssetName, int eggRarity) => new()
    {
        PerformanceEggAssetName = eggAssetName,
        PerformanceEggRarity = eggRarity,
        IsItem = true,
        PerformanceMonsterRarity = Math.Max(1, item.Rarity),
        PerformanceMonsterName = item.Name,
        PerformanceItemAssetName = item.IconPath,
        Description = item.ItemDescription,
        HATCH_TEXT = Texts.Format("HATCH_ITEM_TEXT", item.Name),
        SelectShare = () => SnsShareManager.Instance.ShareGetItem(item),
    };

    public void PlayAnimate(Action completed)
    {
        Play(completed);
        PlayRarity();
    }

    /// <summary>Plays the rest almost at once, and lets the monster speak without waiting for the fanfare.</summary>
    public void Hurry()
    {
        IsGrand = false;
        SecondsUntilCall = 0;
        ChangeSpeedAnimate(HurriedSpeed);
    }

    /// <summary>The light goes out, and for a moment nothing happens.</summary>
    [ViewEvent] public partial void HoldBreath(Action done);

    [ViewEvent("Skip")] private partial void ChangeSpeedAnimate(float speed);

    [ViewEvent] private partial void Play(Action done);
    [ViewEvent] private partial void PlayRarity();

    [EventMethod(Owed = true)]
    void Reveal()
    {
        if (IsGrand) Views.Load($"VFX{ElementType}All", new VisualEffectContext { IsOnOpponent = true }, SweepAnchor);
        else See();
        IsRevealed = true;
    }

    [EventMethod(Owed = true)]
    void See()
    {
        IsSeen = true;
        monster?.Call(SecondsUntilCall);
    }
}
