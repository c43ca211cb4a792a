using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

// The way through the parties to a battle, by hand or in auto-play.
sealed partial class EventArenaTopStateMain
{
    static VersusParties Parties => VersusParties.EventArena;

    void SetOut(EventArenaEventModel arena, EventArenaBattleType battle)
    {
        Pvp.SetEventArenaBattleType(battle);
        Parties.ForgetDefense(EventArenaPartySelectContext.TypePreference);
        CreatePartySelect(arena, isToMatching: true);
    }

    void CreatePartySelect(EventArenaEventModel arena, bool isToMatching)
    {
        var page = new EventArenaPartySelectContext(Host, arena)
        {
            IsToMatching = isToMatching,
            SelectScene = LeaveFor,
        };
        page.SelectNext = () => UnlessHindered(() => Run(OnSelectNext(page, arena)));
        page.SelectAuto = () => UnlessHindered(() => Run(OnSelectAuto(page, arena)));
        page.SelectEdit = () => CreatePartyEdit(page, arena);

        // The page may lie over the list of friends, which has a title of its own.
        var (title, icon) = (Hub.Header.Title, Hub.Header.IconAssetName);
        page.SelectBack = () =>
        {
            page.Close();
            Hub.Header.ShowTitle(title, icon);
        };
        EventArenaTopStateManager.ShowTitle();
        parties = Show(page);
        Run(page.LoadParty());
    }

    void CreatePartyEdit(EventArenaPartySelectContext page, EventArenaEventModel arena)
    {
        var opened = editor = new EventArenaPartyEditContext(Host, page.CurrentPartyType, arena);
        opened.SelectBack = CloseEditor;
        opened.Saved = _ =>
        {
            CloseEditor();
            Run(page.LoadParty());
        };
        page.IsEditing = true;
        Hub.Header.Close();
        Show(opened);

        void CloseEditor()
        {
            opened.Close();
            page.IsEditing = false;
            Hub.Header.Open();
        }
    }

    static void UnlessHindered(Action goOn) => EventArenaMatching.Period.UnlessOver(() =>
    {
        if (User.IsMonsterBoxFull) Hub.OpenMonsterBoxFullDialog();
        else goOn();
    });

    IEnumerator OnSelectNext(EventArenaPartySelectContext page, EventArenaEventModel arena, string news = "")
    {
        var seen = page.Seen;
        string price = EventArenaMatching.IsFriendly ? "" : Texts.Get(LeagueTexts.Price);
        var question = AskToSetOut(arena, $"{news}\n{price}".Trim(), Parties.Attack1, Parties.Attack2);
        yield return question;
        if (!question.IsYes) yield break;
        yield return seen.UnlessChanged(
            goOn: () => EventArenaMatching.Period.UnlessOver(() => Run(MatchingProcess())),
            tell: changed => Run(OnSelectNext(page, arena, changed)));
    }

    IEnumerator OnSelectAuto(EventArenaPartySelectContext page, EventArenaEventModel arena, string news = "", int potions = 0)
    {
        var seen = page.Seen;
        if (HasRoom(arena, Parties.Attack1) || HasRoomInDefense(arena))
        {
            var question = AskToSetOut(arena, news, Parties.Attack1);
            yield return question;
            if (!question.IsYes) yield break;
            news = "";
        }

        var setting = EventArenaAutoPlay.CreateAutoPlaySetting(chosen => Run(seen.UnlessChanged(
            goOn: () => EventArenaMatching.Period.UnlessOver(() => StartEventArenaAutoPlay(chosen)),
            tell: changed => Run(OnSelectAuto(page, arena, changed, chosen)))));
        setting.PartyWarning = news;
        setting.UseAmountDisplay = potions;
        ShowOver(setting);
    }

    /// <summary>A new event may have emptied places since the player last looked.</summary>
    /// <param name="arena">Says who may fill them.</param>
    /// <param name="news">What the player has to hear first.</param>
    /// <param name="attacks">Those that may fight.</param>
    static DialogParameter AskToSetOut(EventArenaEventModel arena, string news, params MonsterPartyType[] attacks)
    {
        string notice = (attacks.All(attack => HasRoom(arena, attack)), HasRoomInDefense(arena)) switch
        {
            (true, true) => Texts.Get("EVENT_ARENA_ALL_HAVE_ROOM"),
            (true, false) => Texts.Get("EVENT_ARENA_HAS_ROOM"),
            (false, true) => Texts.Get("EVENT_ARENA_DEFENCE_HAS_ROOM"),
            _ => "",
        };
        return EventArenaMatching.Period.AskToSetOut(news, notice);
    }

    /// <summary>Not if it is empty, or follows the first attack, which then fights in its place.</summary>
    static bool HasRoomInDefense(EventArenaEventModel arena) =>
        !VersusParties.IsCopy(Parties.Defense) && Parties.IsComplete(Parties.Defense) && HasRoom(arena, Parties.Defense);

    /// <summary>Whether the party has an empty place, and the box somebody who may take it.</summary>
    static bool HasRoom(EventArenaEventModel arena, MonsterPartyType type)
    {
        var rule = new EventArenaPartyRule(arena);
        var admitted = rule.Narrow(new());
        var party = new PartyDraft((VersusParties.Find(type, number: 1) ?? new()).userMonsterIds, rule);
        return !party.IsFull && MonsterFacts.Of(User.GetUserMonsters()).Any(monster =>
            monster.IsOwned && monster.Passes("", admitted)
            && !party.GetIsSelectedByUserMonsterId(monster.Id) && party.IsAvailable(monster.Owned));
    }

    void StartEventArenaAutoPlay(int potions)
    {
        if (VersusParties.Find(MonsterPartyType.EventArenaAttack1, number: 1) is not { } party) return;
        Pvp.SetEventArenaBattleType(EventArenaBattleType.RATE);
        new EventArenaAutoPlay(party).StartAutoPlay(potions);
        Run(MatchingProcess());
    }

    // The opponent is shown only once the energy is paid, since that page has no way back.
    IEnumerator MatchingProcess()
    {
        bool isAutoPlay = AutoPlayController.IsPlaying;
        isMeeting = !isAutoPlay;
        using (new ConnectingScope())
        {
            yield return new WaitWhile(() => Pvp.IsLobbyAsking);
            if (EventArenaAutoPlay.Playing is { } run) yield return run.GetReady();
        }
        if (isAutoPlay && !AutoPlayController.IsPlaying) yield break;

        var search = EventArenaMatching.Search();
        yield return search.SendConnecting();

        // A run that has been stopped meanwhile pays for nothing.
        if (isAutoPlay && !AutoPlayController.IsPlaying) yield break;
        if (search is { Succeeded: true, Answer.userId: "" })
        {
            EventArenaAutoPlay.Playing?.StopAutoPlay();
            Hub.OpenCommonDialog(new() { text = Texts.Get("EVENT_ARENA_TARGET_NOT_FOUND"), selectOk = Hub.BackToEventArenaTop });
            yield break;
        }

        var payment = EventArenaMatching.ConsumeStamina();
        if (search.Succeeded) yield return payment.SendConnecting();
        isMeeting &= payment.Succeeded;
        if (!payment.Succeeded) EventArenaAutoPlay.Playing?.End(AutoPlayStop.CallFailed);
        else if (isAutoPlay) SkipBattlePartySelect();
        else yield return OpenBattlePartySelect();
    }

    static void SkipBattlePartySelect()
    {
        Pvp.SetSelectMonsterPartyType(MonsterPartyType.EventArenaAttack1);
        Hub.GoTo(SceneType.EventArena);
    }

    IEnumerator OpenBattlePartySelect()
    {
        // The server sends the one into battle that it has now.
        yield return MonsterPartyListApi.Again(Parties.Types).SendConnecting();
        Hub.Header.Close();
        departure = Show(new EventArenaBattlePartySelectContext());
    }
}
