using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The choice of materials for the selected monster. Its page stays open while the server is asked, for a second try.</summary>
sealed class MonsterBoxStateGrow(MonsterBoxStateManager owner) : MonsterBoxState(owner)
{
    // Of the last page, so that it lasts as long as the scene.
    MonsterFilter Filter => Owner.MonsterGrowContext?.List.Filter ?? new();

    protected override void OnEnter(object? argument)
    {
        if (Owner.PrevState == MonsterBoxStateType.GrowPerformance) return;

        var page = new MonsterGrowContext(Host, Owner.Selected, MonsterBox.TotalCount)
        {
            List = { Filter = Filter },
            LockChanged = () => Owner.ShouldUpdateList = true,
        };
        page.OnSelectGrowDecideEvent = () => Run(OnSelectGrowDecide(page));
        page.OnSelectBackEvent = () => Run(ChosenMaterials.Abandon(page, page.SelectedCounts, leave: () => OnSelectBack(page)));
        Owner.MonsterGrowContext = Scene.Object.OpenWindow(page);
    }

    protected override void OnRefetched()
    {
        if (Owner.MonsterGrowContext is not { } page) return;
        if (User.HasInBox(Owner.Selected.id)) page.Renew();
        else OnSelectBack(page);
    }

    IEnumerator OnSelectGrowDecide(MonsterGrowContext page)
    {
        if (!page.CanGrow) yield break;
        if (page.IsShortOfGold)
        {
            Hub.OpenErrorDialog(new() { text = Texts.Get(MonsterTexts.TooLittleGold) });
            yield break;
        }

        var question = ShowOver(page.NewQuestion());
        // For its skill alone, the tries may end before all have had their turn.
        if (!page.IsExistLevelPerformance && page.SelectedCounts > 1)
            question.LeavingText = Texts.Format("GROW_LEAVING_AT_MOST", page.SelectedCounts);
        question.Warning = EvolvingWarning.For(Owner.Selected);
        yield return question;
        if (!question.IsYes) yield break;

        MonsterBox.SetIsAlreadyLevelMax(page.IsAlreadyLevelMax);
        MonsterBox.SetIsExistLimitOverPerformance(page.IsExistLimitOverPerformance);
        MonsterBox.SetIsExistLevelPerformance(page.IsExistLevelPerformance);
        MonsterBox.SetIsExistSkillLevelPerformance(page.IsExistSkillLevelPerformance);
        MonsterBox.UpdateSkillLevelTotalTimes(page.SkillLevelTimes);
        Owner.ChangeState(MonsterBoxStateType.GrowPerformance, page);
    }

    void OnSelectBack(MonsterGrowContext page)
    {
        page.Close();
        Owner.ChangeState(MonsterBoxStateType.List);
    }
}
