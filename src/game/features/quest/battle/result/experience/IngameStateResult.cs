using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Celebrates a new rank, then lets the gauges climb. The player may go on while they do.</summary>
public sealed class IngameStateResult(IngameStateManager owner) : IngameResultState(owner)
{
    const float PauseAfterRankUp = 0.5f, PauseBeforeGauges = 1, PauseBeforeStars = 0.2f;
    const float ClimbSeconds = 1, QuickClimbSeconds = 0.4f;

    QuestEndQuestResponse response = new();

    public void OnSelectNext()
    {
        if (CloseWindow()) Owner.ChangeState(IngameStateType.ResultMonster, response);
    }

    protected override void OnEnter(object? argument)
    {
        response = Expect<QuestEndQuestResponse>(argument);
        Hub.UpdateHeader();
        Run(Process(ShowStep(Describe())));
    }

    IngameResultContext Describe()
    {
        var changed = response.changedUserDataList;
        var window = new IngameResultContext
        {
            UserExp = new(Owner.BeforeUser),
            GainedUserExp = response.AmountOf(GameObjectType.UserExp),
            GainedMonsterExp = response.AmountOf(GameObjectType.MonsterExp),
            MonsterExpCampaign = CampaignMark.Of(Owner.Battle.Attempt.Quest.dungeonId, GameObjectType.MonsterExp),
        };

        foreach (var before in Owner.BeforeUserMonsters)
            if (Master.GetMonster(before.monsterId) is { } species)
                window.Monsters.Add(new(species, before, changed?.userMonsters.FirstOrDefault(after => after.id == before.id)));
        foreach (var before in Owner.BeforeUserStars)
            if (Master.GetStar(before.starEvolutionMonsterId) is { } kind)
                window.Stars.Add(new(kind, before, changed?.userStarEvolutionMonsters.FirstOrDefault(after => after.id == before.id)));
        return window;
    }

    IEnumerator Process(IngameResultContext window)
    {
        var player = User.User;
        bool hasRisen = player.rank > Owner.BeforeUser.rank;
        bool hasStars = window.Stars.Count > 0;
        if (hasRisen) yield return CelebrateRank(Owner.BeforeUser, player);
        window.SelectNext = OnSelectNext;
        yield return new WaitForSeconds(hasRisen ? PauseAfterRankUp : PauseBeforeGauges);

        SoundManager.Instance.PlaySE(SEType.Open);
        window.UserExp?.ClimbTo(player, ClimbSeconds);
        yield return Climb(window.Monsters, hasStars ? QuickClimbSeconds : ClimbSeconds);
        IBattleGuide.Current?.ExperienceShown(OnSelectNext);
        if (hasStars) yield return ShowStars(window);
        if (AutoPlayController.IsPlaying) OnSelectNext();
    }

    static IEnumerator ShowStars(IngameResultContext window)
    {
        yield return new WaitForSeconds(PauseBeforeStars);
        window.IsShowStar = true;
        window.CanSwitch = true;
        yield return Climb(window.Stars, QuickClimbSeconds);
    }

    IWait CelebrateRank(UserModel before, UserModel after)
    {
        LocalNotificationWrapper.CancelStaminaNotification();

        // Ranks are counted as the gauge climbs, and at the last one it has nowhere to go.
        if (Master.GetPlayerRank(after.rank + 1) is not null) RankUpContext.Report(after);

        var dialog = RankUpContext.Between(before, after);
        Scene.Object.OpenWindow(dialog);
        Run(AutoPlayController.PressAfter(AutoPlaySeconds, dialog.Close));
        return dialog;
    }

    static WaitUntil Climb(IEnumerable<IngameMemberExpContext> members, float seconds)
    {
        int climbing = 0;
        foreach (var member in members)
        {
            if (member.Goal is not { } goal) continue;
            climbing++;
            member.ClimbTo(goal, seconds, () => climbing--);
        }
        return new WaitUntil(() => climbing == 0);
    }
}
