using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Has the server feed the monster with what was chosen on the page that it is handed, and then shows the feeding.</summary>
sealed class MonsterBoxStateGrowPerformance(MonsterBoxStateManager owner) : MonsterBoxState(owner)
{
    protected override void OnEnter(object? argument) => Run(OnProcess(Expect<MonsterGrowContext>(argument)));

    IEnumerator OnProcess(MonsterGrowContext choice)
    {
        var before = new UserMonsterModel();
        before.Update(Owner.Selected);
        var grow = new MonsterGrowMonsterApi
        {
            Request =
            {
                targetUserMonsterId = before.id,
                materialUserMonsterIds = choice.GetSelectedUserMonsterIds(),
                AskedBy = choice.Question,
            },
        };
        yield return grow.SendConnecting();
        if (!grow.Succeeded)
        {
            Owner.ChangeState(MonsterBoxStateType.Grow);
            yield break;
        }

        var successType = grow.Answer.successType;
        Hub.UpdatePurse();
        MonsterBox.SetSuccessType(successType);
        List<OwnedFacts> eaten = [.. choice.Selection.Where(one => !grow.Answer.sparedUserMonsterIds.Contains(one.Owned.id))];
        User.RemoveUserMonsters([.. eaten.Select(one => one.Owned.id)]);
        Owner.ShouldUpdateList = true;
        AnalyticsEvents.FuseMonster(before.monsterId, $"{successType}", Owner.Selected.exp - before.exp, [.. eaten.Select(one => one.Species.id)]);

        var stage = Owner.OpenGrowStage();
        choice.Close();
        yield return stage.Feed(eaten);

        Owner.ChangeState(
            MonsterBox.GetIsExistLimitOverPerformance() ? MonsterBoxStateType.LimitOverResult
            : MonsterBox.GetIsExistLevelPerformance() ? MonsterBoxStateType.Result
            : MonsterBoxStateType.SkillResult,
            before);
    }
}
