/*
 * Puts up the party page and wires its buttons. The next button runs OnSelectNext, which needs an
 * attack party and room in the monster box, and asks the player before it changes to the matching
 * state. The edit button leaves the chosen type and number with the owner, where the PvPEdit state
 * reads them.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Shows the parties of ranked matches, and leads on to their editor or to the matching.</summary>
public sealed class PartyStatePvPSelect(PartyStateManager owner) : StateBase<PartyStateManager>(owner)
{
    PvpPartySelectContext? shown;

    protected override void OnEnter(object? argument)
    {
        var page = new PvpPartySelectContext(Host)
        {
            IsToPvPMatching = Pvp.GetIsToPvpMatching(),
            SelectBack = Owner.ReturnToSceneBelow,
            SelectScene = LeaveFor,
        };
        page.SelectNext = () => PvpMatching.Period.UnlessOver(() => Run(OnSelectNext(page)));
        page.SelectEdit = () => OnSelectEdit(page);
        Hub.Header.Open();
        Run(Show(page).LoadParty());
        shown = page;
    }

    protected override void OnRefetched() => shown?.Refresh();

    void OnSelectEdit(PvpPartySelectContext page)
    {
        Owner.CurrentPvpPartyType = page.CurrentPartyType;
        Owner.CurrentPvpPartyNumber = page.CurrentPartyNumber;
        Owner.ChangeState(PartyStateType.PvPEdit);
    }

    // A defence is not asked for: a newcomer may attack before anybody can attack them.
    IEnumerator OnSelectNext(PvpPartySelectContext page, string news = "")
    {
        if (!VersusParties.Pvp.HasAttack)
        {
            Hub.OpenCommonDialog(new() { text = Texts.Get(PartyTexts.PartiesIncomplete) });
        }
        else if (User.IsMonsterBoxFull)
        {
            Hub.OpenMonsterBoxFullDialog();
        }
        else
        {
            // Taken before the question, so that a change made while the dialog is open can be
            // noticed. In that case the method runs again from its first check, with the news in
            // the question. Otherwise the period is checked once more, since it may have ended in
            // the meantime.
            var seen = page.Seen;
            var question = PvpMatching.Period.AskToSetOut(news, PvpMatching.Price);
            yield return question;
            if (!question.IsYes) yield break;
            yield return seen.UnlessChanged(
                goOn: () => PvpMatching.Period.UnlessOver(() => Owner.ChangeState(PartyStateType.PvPMatching)),
                tell: changed => Run(OnSelectNext(page, changed)));
        }
    }

    static void LeaveFor(SceneType scene)
    {
        // The main menu is the one target that gets no way back to the party scene.
        bool comesBack = scene != SceneType.MainMenu;
        Pvp.SetIsFromPvPPartySelect(comesBack);
        Hub.GoTo(scene, comesBack ? SceneType.Party : null);
    }
}
