namespace Quillmoor.Screens;

/// <summary>The page of one star. The list hands it the star; coming from anywhere else it shows the same one again.</summary>
sealed class StarBoxStateDetail(StarBoxStateManager owner) : StarBoxState(owner)
{
    StarBoxDetailContext page = new();

    protected override void OnEnter(object? argument)
    {
        if (argument is StarFacts chosen) Owner.Selected = chosen;
        var star = Owner.Selected.UserStar;

        Hub.Header.Close();
        if (Owner.PrevState != StarBoxStateType.KizunaLog) page = NewPage();
        Show(page);

        // The server learns from this that the star has been seen.
        if (star.isNew) Run(new StarDetailApi { Request = { userStarEvolutionMonsterId = star.id } }.SendConnecting());
    }

    // The bond of its monster grows with the days.
    protected override IEnumerator Fetch(PageCalls calls) => calls.Ask(new GetAllUserMonsterApi(), _ => OnRefetched());

    protected override void OnRefetched()
    {
        if (Owner.Selected.IsOwned) page.Setup(Owner.Selected.UserStar, Owner.Selected.Owned);
        else Owner.ChangeState(StarBoxStateType.List);
    }

    StarBoxDetailContext NewPage()
    {
        var made = new StarBoxDetailContext
        {
            SelectBack = () => Owner.ChangeState(StarBoxStateType.List),
            SelectStarRelease = () => Owner.ChangeState(StarBoxStateType.Revert),
            SelectStrengthenMonster = () => Run(PartyMarks.RequireParties(() => Owner.ChangeState(StarBoxStateType.Grow))),
            SelectKizunaLog = () => Owner.ChangeState(StarBoxStateType.KizunaLog),
            SelectUseItem = OnSelectUseItem,
        };
        made.Setup(Owner.Selected.UserStar, Owner.Selected.Owned);
        return made;
    }

    void OnSelectUseItem()
    {
        // The answer changes the star's row in place.
        var before = new UserStarModel();
        new GrowthItemBox(Owner.Selected.Owned, page.Level, page.LimitOver, skills: null)
        {
            Asked = () => before = Owner.Selected.UserStar.DeepClone(),
            Used = (gift, _) => ShowResult(gift, before),
        }.Open();
    }

    void ShowResult(ItemGift gift, UserStarModel before)
    {
        Owner.Materials = [.. Enumerable.Repeat(gift.Picture, gift.Amount)];
        Caches.MonsterBox.SetSuccessType(MonsterGrowSuccessType.Success);
        Owner.ChangeState(StarBoxStateType.GrowResult, before);
    }
}
