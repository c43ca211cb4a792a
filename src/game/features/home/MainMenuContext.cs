namespace Quillmoor.Screens;

/// <summary>The home screen: its badges, the egg field, the world tree's countdown and one command for each button.</summary>
public sealed partial class MainMenuContext : Context
{
    public Action<SceneType>? SelectScene;
    public Action<EggPlaceContext>? TouchEgg;
    public Action? SelectWorldTreeEggDataEvent;
    public Action? SelectRaremonEggItemEvent;
    public Action? SelectPresentListEvent;
    public Action? SelectLoginBonus;
    public Action? SelectFriend;
    public Action? SelectArticle;

    /// <summary>No button works while the home is being furnished, or while a hatch is shown.</summary>
    public bool IsListening { get => field && !IsAwaitingFinds; set; }

    /// <summary>What has come out of an egg is still on its way, and the window of a new rank waits for it.</summary>
    public bool IsAwaitingFinds { get; set; }

    [PropertyName] public partial Collection<EggPlaceContext> Eggs { get; }
    [PropertyName] public partial bool HasRaremonEgg { get; set; }
    [PropertyName] public partial string EggTimer { get; set; } = "";
    [PropertyName] public partial bool HasRaremonEggItem { get; set; }

    [PropertyName] public partial bool HasNewNotification { get; set; }
    [PropertyName] public partial bool HasFriendRequest { get; set; }
    [PropertyName] public partial bool HasAchievedMission { get; set; }
    [PropertyName] public partial bool IsNotReceivedPresentsExist { get; set; }
    [PropertyName] public partial bool IsShowArticle { get; set; }
    [PropertyName] public partial bool HideStar { get; set; }

    /// <summary>What is in the air over the garden: 1 is spring, 4 is winter.</summary>
    [PropertyName] public partial int Season { get; set; }

    [PropertyName] public partial bool IsShowEventArena { get; set; }
    [PropertyName] public partial EventArenaOpening EventArena { get; set; }
    [PropertyName] public partial string EventArenaPeriod { get; set; } = "";

    /// <summary>The children of these two are the spots where a party monster may stand.</summary>
    [PropertyName] public partial SceneObject? MonsterAnchorFront { get; }
    [PropertyName] public partial SceneObject? MonsterAnchorBack { get; }

    /// <summary>Who has hopped into the box, for whoever has looked elsewhere.</summary>
    [PropertyName] public partial ToastContext Arrival { get; set; } = new();

    [PropertyName] public partial SceneObject? BoxAnchor { get; }
    [PropertyName] public partial SceneObject? LastTapsPlace { get; }
    [PropertyName] public partial SceneObject? HatchingEffectTrans { get; }
    [PropertyName] public partial SceneObject? RaremonEggTrans { get; }

    [EventMethod] void SelectQuest() => Leave(SceneType.Quest);
    [EventMethod] void SelectGacha() => Leave(SceneType.Gacha);
    [EventMethod] void SelectMonsterBox() => Leave(SceneType.MonsterBox);
    [EventMethod] void SelectParty() => Leave(SceneType.Party);
    [EventMethod] void SelectFormation() => Leave(SceneType.Formation);
    [EventMethod] void SelectStarBox() => Leave(SceneType.StarBox);
    [EventMethod] void SelectPvP() => Leave(SceneType.PvPMainMenu);
    [EventMethod] void SelectEventArena() => Leave(SceneType.EventArenaTop);
    [EventMethod] void SelectExchange() => Leave(SceneType.Exchange);
    [EventMethod] void SelectDictionary() => Leave(SceneType.Dictionary);
    [EventMethod] void SelectMission() => Leave(SceneType.Mission);
    [EventMethod] void SelectNotification() => Leave(SceneType.Notification);

    [EventMethod("TouchEgg")] void OnTouchEgg(EggPlaceContext place) => Do(() => TouchEgg.SafeInvoke(place));
    [EventMethod] void SelectWorldTreeEggData() => Do(SelectWorldTreeEggDataEvent);
    [EventMethod] void SelectRaremonEggItem() => Do(SelectRaremonEggItemEvent);
    [EventMethod] void SelectPresentList() => Do(SelectPresentListEvent);
    [EventMethod("SelectLoginBonus")] void OnSelectLoginBonus() => Do(SelectLoginBonus);
    [EventMethod("SelectFriend")] void OnSelectFriend() => Do(SelectFriend);
    [EventMethod("SelectArticle")] void OnSelectArticle() => Do(SelectArticle);
    [EventMethod] void SelectItemBox() => Do(Hub.OnSelectItemBox);
    [EventMethod] void SelectHumberger() => Do(Hub.OnSelectHumberger);

    void Leave(SceneType scene) => Do(() => SelectScene.SafeInvoke(scene));

    void Do(Action? command)
    {
        if (IsListening) command.SafeInvoke();
    }
}
