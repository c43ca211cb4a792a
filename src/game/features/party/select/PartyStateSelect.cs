/*
 * Runs the screen where a quest party is chosen, and starts auto-play from it. OnEnter builds a
 * new page and wires its taps to the methods here; the ways into the quest, the bonus window and
 * auto-play are added only if there is a quest. Once the party is loaded, GoOnByItself carries on
 * a run that is already playing, and a newly confirmed run goes through the same method.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Shows one of the three quest parties, and leads on to its editor or into the quest.</summary>
public sealed class PartyStateSelect(PartyStateManager owner) : StateBase<PartyStateManager>(owner)
{
    /// <summary>
    /// Kept so that a dialog that is opened anew can take over the amount of the one before.
    /// OnEnter clears it.
    /// </summary>
    AutoPlaySettingContext? autoPlaySetting;

    QuestPartySelectContext Page => Owner.PartySelectContext;

    protected override void OnEnter(object? argument)
    {
        autoPlaySetting = null;
        Owner.PartySelectContext = new QuestPartySelectContext
        {
            Rule = new QuestPartyRule(Owner.Quest),
            CurrentPartyNumber = Owner.CurrentPartyNumber,
            SelectParty = ChooseParty,
            SelectEdit = OnSelectEdit,
            SelectBack = OnSelectBack,
            SelectScene = LeaveFor,
        };
        if (Owner.Quest is { } quest) Offer(quest);

        Hub.Header.Open();
        Show(Page);
        if (!User.KnowsAllItems) Run(new TownGetInfoApi().SendRequest()); // Auto-play counts the potions.
        Run(Page.LoadParty().Then(GoOnByItself));
        IQuestGuide.Current?.PartyChoiceOpened();
    }

    protected override void OnUpdate()
    {
        Page.CanAuto = AutoPlayController.CanPlaying;
        Page.FollowTime();
    }

    protected override void OnRefetched() => Page.Refresh();

    void Offer(QuestModel quest)
    {
        Page.ShowQuest(quest);
        Page.SelectNext = () => new QuestDeparture(quest, Page).Ask();
        Page.SelectBonus = () => OpenBonusMonsterWindow(quest);
        Page.SelectAuto = () => OnSelectAuto(quest);
    }

    void OnSelectEdit()
    {
        // While a quest guide is current, the tap does nothing.
        if (IQuestGuide.Current is null) Owner.ChangeState(PartyStateType.Edit);
    }

    /// <param name="quest">Will be fought again and again.</param>
    /// <param name="news">What the player has to hear first.</param>
    void OnSelectAuto(QuestModel quest, string news = "")
    {
        if (quest.HasEnded())
        {
            EndedQuest.Leave();
            return;
        }

        // What the page showed and the cost are noted as the dialog opens. If either has changed
        // by the time the player confirms, the dialog opens again with the news and no run starts.
        var seen = Page.Seen;
        int cost = Quest.SelectedQuestNeedEnergy;
        // The new dialog is built before the field is assigned, so UseAmountDisplay still reads
        // the previous dialog, or 0 if there was none.
        var setting = autoPlaySetting = ShowOver(new AutoPlaySettingContext(ItemEffectTarget.QuestEnergy, targetId: 0)
        {
            DescriptionText = $"{Texts.Get("AUTOPLAY_DESCRIPTION")}\n{Page.DescribeCost()}",
            WarningText = Texts.Get("AUTOPLAY_WARNING"),
            PartyWarning = $"{news}\n{new QuestDeparture(quest, Page).WarningBeforeRun}".Trim(),
            SavesSkills = BattleSwitches.SavesSkillsInARun,
            UseAmountDisplay = autoPlaySetting?.UseAmount ?? 0,
            SelectStart = potions => Run(seen.UnlessChanged(
                goOn: () =>
                {
                    if (QuestDeparture.IsOutdated(quest, cost)) AskAnew();
                    else OnSelectAutoStart(quest, potions);
                },
                tell: changed => OnSelectAuto(quest, changed))),
        });
        // The cost may also become outdated while the dialog is open, and then it is replaced
        // without waiting for the player to confirm.
        setting.OnceOver(() => QuestDeparture.IsOutdated(quest, cost), () =>
        {
            setting.Close();
            AskAnew();
        });

        void AskAnew() => OnSelectAuto(quest, Texts.Get(PartyTexts.CostChanged));
    }

    void OnSelectAutoStart(QuestModel quest, int potions)
    {
        // Null if nothing was ever saved under the chosen number, and then no run starts.
        if (QuestParties.Chosen is not { } party) return;
        new QuestAutoPlay(quest, party).StartAutoPlay(potions);
        GoOnByItself();
    }

    // A run passes here at its start, after each defeat, and when a rule has kept it from repeating a won battle.
    void GoOnByItself()
    {
        // The check comes first, so that a run with a reason to stop is ended instead of setting
        // out.
        if (QuestAutoPlay.Playing is not { } run || EndIfDue(run)) return;
        Run(run.SetOut(started: () => Hub.SceneLoader.LoadScene(SceneType.Ingame), notStarted: () =>
        {
            // A run held back by a higher cost is stopped and offered anew, if it is still the one
            // playing. Otherwise it is ended, provided that FindStop gives a reason.
            if (run.CostsMore && QuestAutoPlay.Playing == run && Owner.Quest is { } quest)
            {
                run.StopAutoPlay();
                OnSelectAuto(quest, Texts.Get(PartyTexts.CostChanged));
            }
            else
            {
                EndIfDue(run);
            }

            Hub.FadeController.FadeIn();
        }));
    }

    /// <summary>
    /// True means that the run has been ended here. Only QuestEnded leads on to the dungeons when
    /// the result is closed.
    /// </summary>
    bool EndIfDue(QuestAutoPlay run)
    {
        if (run.FindStop() is not { } stop) return false;
        run.End(stop, onResultClosed: stop == QuestAutoPlay.QuestEnded ? EndedQuest.GoToDungeons : null);
        return true;
    }

    static void OpenBonusMonsterWindow(QuestModel quest) => Hub.OpenQuestDropBonusWIndow(DropBonus.WindowFor(quest));

    void ChooseParty(int number)
    {
        // The editor opens on the owner's number, so it has to change along with the page's.
        Owner.CurrentPartyNumber = number;
        Page.CurrentPartyNumber = number;
        Page.UpdateMonsters();
    }

    void OnSelectBack()
    {
        // An empty party that was only looked at does not stay the chosen one: with 3 shown but
        // empty, and 1 the last filled and still with members, this stores 1.
        Owner.CurrentPartyNumber = QuestParties.ChosenNumber;
        if (Owner.FromSceneType == SceneType.Quest) Owner.ReturnToSceneBelow();
        else Hub.GoTo(SceneType.MainMenu);
    }

    void LeaveFor(SceneType scene)
    {
        // Only the main menu counts as leaving for good. On the way to other scenes the shown
        // number stays, even that of an empty party, and SceneType.Party is passed along.
        bool isForGood = scene == SceneType.MainMenu;
        if (isForGood) Owner.CurrentPartyNumber = QuestParties.ChosenNumber;
        Quest.UpdateQuestSelect(Page.FromQuest && !isForGood ? QuestFromType.PartySelect : QuestFromType.MainMenu);
        Hub.FadeController.FadeOut(
            FadeController.ShortSeconds, completeCallback: () => Hub.SceneLoader.LoadScene(scene, isForGood ? null : SceneType.Party));
    }
}
