namespace Quillmoor.Screens;

/// <summary>Something that the tour points at, known by its name in a view file: so it is found in any window and language.</summary>
public sealed class TourSpot
{
    public static readonly TourSpot
        FirstHatch = Of<EggPlaceContext>("Nest", nest => nest.UserEggPlaceIndex == 0),
        SecondHatch = Of<EggPlaceContext>("Nest", nest => nest.UserEggPlaceIndex == 1),
        HatchAll = AllOf<MainMenuContext>("Nest"),
        Exp = Of<GlobalHeaderContext>("ExpGauge"),
        ExpAndEnergy = AllOf<GlobalHeaderContext>("RankMedal", "StaminaGauge"),
        Gem = Of<GlobalHeaderContext>("Gems"),
        RaremonInfoButton = Of<MainMenuContext>("WorldTree"),
        RaremonCountdown = Of<WorldTreeEggDataContext>("Countdown"),
        RaremonOdds = Of<WorldTreeEggDataContext>("OddsSheet"),
        BackFromRaremonInfo = Of<WorldTreeEggDataContext>("Back"),
        QuestButton = Of<MainMenuContext>("Quest"),
        MissionButton = Of<MainMenuContext>("Missions"),
        GachaButton = Of<MainMenuContext>("Gacha"),
        PresentButton = Of<MainMenuContext>("Presents"),
        PartyButton = Of<MainMenuContext>("Party"),
        MonsterBoxButton = Of<MainMenuContext>("MonsterBox"),
        DungeonList = Of<QuestDungeonListContext>("Dungeon"),
        QuestList = Of<QuestSceneContext>("QuestCell"),
        QuestDetail = Of<QuestDetailContext>("ChooseParty"),
        QuestPartySelect = Of<QuestPartySelectContext>("Field"),
        QuestPartySelectBattleStart = Of<QuestPartySelectContext>("Start"),
        IngameMonsters = Of<IngameWaveContext>("Fighters"),
        IngameBp = Of<IngameWaveContext>("OurPower"),
        IngameAutoButton = Of<IngameWaveContext>("Auto"),
        IngameSkillTurn = Of<MonsterViewContext>("Charge", unit => unit.BattleId == BattleTour.PupilId),
        ResultSheet = Of<Context>("ResultSheet"),
        MainMission = Of<MissionSceneContext>("Main"),
        MissionReceive = Of<MissionSceneContext>("Mission"),
        MissionClaim = Of<MissionSceneContext>("Claim"),
        MissionReceiveConfirmation = Of<ConfirmationOfReceiptContext>("Yes"),
        MissionBack = Of<MissionSceneContext>("Back"),
        DrawnMonster = Of<GachaResultContext>("Drawn");

    readonly string[] names;
    readonly Func<object?, bool> isOwner;
    readonly int most;

    TourSpot(string[] names, Func<object?, bool> isOwner, int most)
    {
        this.names = names;
        this.isOwner = isOwner;
        this.most = most;
    }

    /// <summary>Its elements, as far as they are on the screen.</summary>
    public SceneObject[] Find() =>
    [
        .. Canvas.Current.Layers.SelectMany(layer => layer.SelfAndDescendants())
            .Where(element => element.IsActive && names.Contains(element.Name) && IsOwned(element))
            .Take(most),
    ];

    /// <summary>The first element of this name within the view of such a view model.</summary>
    static TourSpot Of<T>(string name, Func<T, bool>? fits = null) =>
        new([name], model => model is T owner && fits?.Invoke(owner) != false, most: 1);

    static TourSpot AllOf<T>(params string[] names) => new(names, model => model is T, int.MaxValue);

    bool IsOwned(SceneObject? element) =>
        element is not null && (isOwner(element.Get<ContextBehaviour>()?.BindContext) || IsOwned(element.Parent));
}
