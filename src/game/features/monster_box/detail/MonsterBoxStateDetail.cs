using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The page of one monster. The list hands it the monster; coming from anywhere else it shows the same one again.</summary>
sealed class MonsterBoxStateDetail(MonsterBoxStateManager owner) : MonsterBoxState(owner)
{
    protected override void OnEnter(object? argument)
    {
        if (Owner.PrevState == MonsterBoxStateType.List)
            Owner.Selected = argument as UserMonsterModel ?? throw new ArgumentException("The page needs its monster.", nameof(argument));
        Hub.Header.Close();
        MonsterBox.SetUsingItem(false);
        Run(OnProcess());
    }

    protected override void OnExit()
    {
        Owner.MonsterDetailContext?.IsResult = false;
        if (!MonsterBox.GetUsingItem() && !MonsterBox.IsKeepShowDetail()) Owner.CloseDetail();
    }

    IEnumerator OnProcess()
    {
        var page = Owner.MonsterDetailContext is { IsOnScreen: true } kept ? kept : NewPage();
        if (!MonsterBox.IsKeepShowDetail())
        {
            page.Setup(Owner.Selected);

            // If the call fails, the last monster's count must not pass for this one's.
            MonsterBox.UpdateTotalCount(0);
            yield return new MonsterBoxDetailApi { Request = { monsterId = page.MonsterId } }.SendConnecting();
        }

        if (!page.IsOnScreen) Owner.MonsterDetailContext = Scene.Object.OpenWindow(page);
        MonsterBox.SetKeepShowDetail(false);
        page.IsResult = true;
    }

    MonsterDetailContext NewPage() => new()
    {
        SelectOKEvent = OnGrowMonster,
        OnSelectBack = () => Leave(MonsterBoxStateType.List),
        Lock = { Changed = _ => Owner.ShouldUpdateList = true },
    };

    void OnGrowMonster()
    {
        if (Owner.MonsterDetailContext is { IsFullyGrown: true }) Hub.OpenErrorDialog(new() { text = Texts.Get("SYSTEM_MESSAGE51") });
        else Leave(MonsterBoxStateType.Grow);
    }

    // The page can still be tapped while it fades, or while it lies under the next state's window.
    void Leave(MonsterBoxStateType next)
    {
        if (IsCurrent) Owner.ChangeState(next, Owner.Selected);
    }
}
