using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The page of one monster. The list hands it the monster; coming from anywhere else it shows the same one again.</summary>
sealed class MonsterBoxStateDetail(MonsterBoxStateManager owner) : MonsterBoxState(owner)
{
    protected override void OnEnter(object? argument)
    {
        if (Owner.PrevState == MonsterBoxStateType.List) Owner.Selected = Expect<UserMonsterModel>(argument);
        Hub.Header.Close();
        MonsterBox.SetUsingItem(false);
        Run(OnProcess());
    }

    // A bond grows with the days, and some forms can be taken only for a while.
    protected override IEnumerator Fetch(PageCalls calls) => calls.Ask(new GetAllUserMonsterApi(), _ =>
    {
        Owner.ShouldUpdateList = true;
        OnRefetched();
    });

    protected override void OnRefetched()
    {
        if (User.HasInBox(Owner.Selected.id)) Owner.MonsterDetailContext?.Setup(Owner.Selected);
        else Owner.ChangeState(MonsterBoxStateType.List);
    }

    protected override void OnExit()
    {
        if (!MonsterBox.GetUsingItem() && !MonsterBox.IsKeepShowDetail()) Owner.CloseDetail();
    }

    IEnumerator OnProcess()
    {
        var page = Owner.MonsterDetailContext is { IsOnScreen: true } kept ? kept : NewPage();
        if (!page.IsOnScreen || !MonsterBox.IsKeepShowDetail())
        {
            page.Setup(Owner.Selected);

            // If the call fails, the last monster's count must not pass for this one's.
            MonsterBox.UpdateTotalCount(CountKin(page.MonsterId));
            yield return new MonsterBoxDetailApi { Request = { monsterId = page.MonsterId } }.SendConnecting();
        }

        if (!page.IsOnScreen)
        {
            page.Setup(Owner.Selected); // Another device may have fed it during the call.
            Owner.MonsterDetailContext = Scene.Object.OpenWindow(page);
        }
        MonsterBox.SetKeepShowDetail(false);
        page.IsResult = true;
    }

    static int CountKin(int monsterId) =>
        new UserMonsterListHelper(monsterId, ESameMonsterFlag.Same).FilterUserMonsters("", filter: null).Count;

    MonsterDetailContext NewPage() => new()
    {
        SelectOKEvent = OnGrowMonster,
        SelectBack = () => Owner.ChangeState(MonsterBoxStateType.List),
        SelectItemBox = OnSelectItemBox,
        SelectKizunaLog = () => Cover(MonsterBoxStateType.KizunaLog),
        SelectEvolution = () => Cover(MonsterBoxStateType.Evolution),
        SelectStarEvolution = () => Run(PartyMarks.RequireParties(() => Cover(MonsterBoxStateType.StarEvolution))),
        Lock = { Changed = _ => Owner.ShouldUpdateList = true },
    };

    void OnGrowMonster()
    {
        if (Owner.MonsterDetailContext is { IsFullyGrown: true })
            Hub.OpenErrorDialog(new() { text = Texts.Get(MonsterBoxTexts.FullyGrown) });
        else Run(PartyMarks.RequireParties(() => Owner.ChangeState(MonsterBoxStateType.Grow)));
    }

    void OnSelectItemBox()
    {
        if (Owner.MonsterDetailContext is not { } page) return;

        // The answer changes the monster's row in place.
        var before = new UserMonsterModel();
        new GrowthItemBox(Owner.Selected, page.Level, page.LimitOver, page.Skills)
        {
            Asked = () => before.Update(Owner.Selected),
            Used = (gift, answer) => ShowResult(gift, answer, before),
        }.Open();
    }

    void ShowResult(ItemGift gift, ItemConsumeResponse answer, UserMonsterModel before)
    {
        var target = gift.Target;
        Owner.Gift = gift;
        Owner.ShouldUpdateList = true;
        MonsterBox.SetUsingItem(true);
        MonsterBox.SetSuccessType(MonsterGrowSuccessType.Success);
        MonsterBox.SetIsExistLevelPerformance(target == ItemEffectTarget.MonsterExp);
        MonsterBox.SetIsExistSkillLevelPerformance(target == ItemEffectTarget.SkillLevel);
        MonsterBox.UpdateSkillLevelTotalTimes(answer.skillLevelSuccess.Length);
        MonsterBox.UpdateSkillLevelSuccess(answer.skillLevelSuccess);

        var result = target switch
        {
            ItemEffectTarget.SkillLevel => MonsterBoxStateType.SkillResult,
            ItemEffectTarget.LimitOver => MonsterBoxStateType.LimitOverResult,
            ItemEffectTarget.ChangeNature => MonsterBoxStateType.ChangeNatureResult,
            _ => MonsterBoxStateType.Result, // experience: no other item is given to a monster
        };
        Owner.ChangeState(result, before);
    }

    /// <summary>Goes on to a window that lies over the page.</summary>
    void Cover(MonsterBoxStateType next)
    {
        MonsterBox.SetKeepShowDetail(true);
        Owner.ChangeState(next);
    }
}
