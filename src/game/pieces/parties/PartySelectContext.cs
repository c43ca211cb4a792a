using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>A page that shows one saved party at a time, with the ways to its editor, its stars, the formations and the box.</summary>
public abstract partial class PartySelectContext : PartyContext
{
    [EventMethod] public Action? SelectNext;
    [EventMethod] public Action? SelectEdit;
    [EventMethod] public Action? SelectBack;

    /// <summary>Asks to leave for home, the formations or the monster box.</summary>
    public Action<SceneType>? SelectScene;

    /// <summary>Whether the parties have been fetched.</summary>
    [PropertyName] public partial bool IsLoaded { get; set; }
    [PropertyName] public partial bool IsPartyEditActive { get; set; }

    /// <summary>With the number, the party on show.</summary>
    public MonsterPartyType CurrentPartyType { get; protected set; }

    /// <summary>The parties that may set out from here, as the page has last shown them.</summary>
    public SeenParties Seen { get => field ??= new(Refresh, Fighting); private set; }

    /// <summary>The types of party that the page can show.</summary>
    protected abstract IEnumerable<MonsterPartyType> Types { get; }

    protected abstract IEnumerable<(MonsterPartyType Type, int Number)> Fighting { get; }

    /// <summary>
    /// Fetches the parties and shows the current one. Without an answer they are shown as they were last known. If nobody has told them
    /// yet, none is: it would look empty, and to fill it would replace the one that is saved.
    /// </summary>
    public IEnumerator LoadParty()
    {
        var list = MonsterPartyListApi.Of(Types);
        yield return list.SendConnecting();
        if (list.Succeeded || Types.Any(type => User.GetUserMonsterPartyByType(type) is not null)) Refresh();
    }

    /// <summary>The cache has all parties now.</summary>
    public void Refresh()
    {
        IsLoaded = true;
        UpdateMonsters();
    }

    /// <summary>Shows the current party as the cache has it.</summary>
    public abstract void UpdateMonsters();

    /// <param name="party">Null for one that has never been saved.</param>
    protected void Show(UserMonsterPartyModel? party)
    {
        Seen = new(Refresh, Fighting);
        var lineup = party ?? new();
        Show(
            PartyFormation.Of(party),
            [.. lineup.userMonsterIds.Select(User.GetUserMonster)],
            [.. lineup.equippedUserStarEvolutionMonsterIds.Select(User.GetUserStar)]);
    }

    [EventMethod("SelectMainMenu")] void OnSelectMainMenu() => SelectScene.SafeInvoke(SceneType.MainMenu);
    [EventMethod("SelectFormation")] void OnSelectFormation() => SelectScene.SafeInvoke(SceneType.Formation);
    [EventMethod("SelectMonsterBox")] void OnSelectMonsterBox() => SelectScene.SafeInvoke(SceneType.MonsterBox);

    [EventMethod("SelectStarEdit")]
    void OnSelectStarEdit()
    {
        if (IQuestGuide.Current is not null) return;

        // All are fetched again: a linked type follows the party that was saved.
        Hub.OpenStarEquip(CurrentPartyType, CurrentPartyNumber, () => GlobalCoroutine.Run(LoadParty()));
    }

    [EventMethod("SelectMonsterView")]
    void OnSelectMonsterView(QuestMonsterPlaceContext place)
    {
        if (!HideStar && place.UserStar is { } star) Hub.OpenEquippedStarDialog(star.starEvolutionMonsterId);
    }
}
