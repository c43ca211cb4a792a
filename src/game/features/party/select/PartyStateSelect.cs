using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Shows one of the three quest parties, and leads on to its editor or into the quest.</summary>
public sealed class PartyStateSelect(PartyStateManager owner) : StateBase<PartyStateManager>(owner)
{
    QuestPartySelectContext Page => Owner.PartySelectContext;

    protected override void OnEnter(object? argument)
    {
        Owner.PartySelectContext = new QuestPartySelectContext
        {
            Rule = new QuestPartyRule(Owner.Quest),
            CurrentPartyNumber = Owner.CurrentPartyNumber,
            SelectParty = ChooseParty,
            SelectEdit = () => Owner.ChangeState(PartyStateType.Edit),
            SelectBack = OnSelectBack,
            SelectScene = LeaveFor,
        };
        if (Owner.Quest is { } quest) Offer(quest);

        Hub.Header.Open();
        Show(Page);
        Run(Page.LoadParty());
        IQuestGuide.Current?.PartyChoiceOpened();
    }

    void Offer(QuestModel quest)
    {
        Page.ShowQuest(quest);
        Page.SelectNext = () => new QuestDeparture(quest, Page).Ask();
        Page.SelectBonus = () => OpenBonusMonsterWindow(quest);
    }

    static void OpenBonusMonsterWindow(QuestModel quest) => Hub.OpenQuestDropBonusWIndow(DropBonus.WindowFor(quest));

    void ChooseParty(int number)
    {
        Page.CurrentPartyNumber = Owner.CurrentPartyNumber = number;
        Page.UpdateMonsters();
    }

    void OnSelectBack()
    {
        if (Owner.FromSceneType != SceneType.Quest)
        {
            Hub.GoTo(SceneType.MainMenu);
            return;
        }

        Hub.Header.ShowTitle(Texts.Get("QUEST_TITLE"), "quest");
        Hub.SceneLoader.UnloadActiveScene(SceneType.Quest);
    }

    void LeaveFor(SceneType scene)
    {
        if (!Hub.SceneLoader.CanLoad(scene))
        {
            Doors.NotOpenYet();
            return;
        }

        bool isForGood = scene == SceneType.MainMenu;
        Quest.UpdateQuestSelect(Page.FromQuest && !isForGood ? QuestFromType.PartySelect : QuestFromType.MainMenu);
        Hub.FadeController.FadeOut(
            FadeController.ShortSeconds, completeCallback: () => Hub.SceneLoader.LoadScene(scene, isForGood ? null : SceneType.Party));
    }
}
