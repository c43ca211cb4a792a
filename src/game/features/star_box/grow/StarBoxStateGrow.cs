using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The choice of materials for the selected star. After a refusal the choice stands, for a second try.</summary>
sealed class StarBoxStateGrow(StarBoxStateManager owner) : StarBoxState(owner)
{
    StarGrowContext? choice;

    protected override void OnEnter(object? argument)
    {
        var page = choice = new StarGrowContext(Host, Owner.Selected);
        page.OnSelectBackEvent =
            () => Run(ChosenMaterials.Abandon(page, page.SelectedCounts, leave: () => Owner.ChangeState(StarBoxStateType.Detail)));
        page.OnSelectGrowDecideEvent = () => Run(StarGrow(page));
        Show(page);
    }

    protected override void OnRefetched()
    {
        if (Owner.Selected.IsOwned) choice?.Renew();
        else Owner.ChangeState(StarBoxStateType.List);
    }

    IEnumerator StarGrow(StarGrowContext page)
    {
        var question = ShowOver(page.NewQuestion());
        yield return question;
        if (!question.IsYes) yield break;

        // The answer changes the star's row in place, and whoever has been eaten may leave the page before it comes.
        var before = Owner.Selected.UserStar.DeepClone();
        ulong[] eaten = page.GetSelectedUserMonsterIds();
        string[] figures = [.. page.Selection.Select(material => material.FigurePath)];
        var grow = new StarGrowApi
        {
            Request =
            {
                userStarEvolutionMonsterId = before.id,
                materialUserMonsterIds = page.MaterialMonsterIds,
                materialUserStarEvolutionMonsterIds = page.MaterialStarIds,
                AskedBy = question,
            },
        };
        yield return grow.SendConnecting();
        if (!grow.Succeeded) yield break;

        User.RemoveUserMonsters(eaten);
        User.RemoveUserStars(grow.Request.materialUserStarEvolutionMonsterIds);
        User.User.monsterCountInMonsterBox -= grow.Request.materialUserMonsterIds.Length;
        MonsterBox.SetSuccessType(grow.Answer.successType);
        Owner.Materials = figures;
        Owner.ChangeState(StarBoxStateType.GrowResult, before);
    }
}
