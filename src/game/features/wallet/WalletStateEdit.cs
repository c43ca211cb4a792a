using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Lets the player choose who is in the box. Nothing moves before the choice is confirmed.</summary>
sealed class WalletStateEdit(WalletStateManager owner) : StateBase<WalletStateManager>(owner)
{
    WalletEditContext page = new();

    protected override void OnEnter(object? argument)
    {
        page = new WalletEditContext
        {
            OnSelectUpdateTokenMonsterEvent = OnSelectUpdateTokenMonster,
            OnSelectBackEvent = () => Owner.ChangeState(WalletStateType.List),
        };
        Fill();
        Show(page);
    }

    protected override IEnumerator Fetch(PageCalls calls) => calls.Ask(new TokenGetUserTokenMonsterListApi(), answer =>
    {
        Owner.Take(answer);
        Fill();
    });

    /// <summary>Whoever has been chosen to move stays chosen, unless another device has moved them.</summary>
    void Fill()
    {
        ulong[] comingIn = [.. page.InUserMonsterIds], goingOut = [.. page.OutUserMonsterIds];
        page.InUserMonsterIds.Clear();
        page.OutUserMonsterIds.Clear();
        page.InBoxCount = Owner.UserMonsters.Values.Count(monster => monster.isInMonsterBox);
        page.BoxFullNumber = Owner.UserMonsters.Count;
        Owner.UpdateMonsters(page);
        foreach (var cell in page.Monsters.SelectMany(wallet => wallet.Monsters))
            if ((cell.IsInBox ? goingOut : comingIn).Contains(cell.UserMonsterId)) page.OnSelectMonster(cell);
    }

    void OnSelectUpdateTokenMonster()
    {
        // Only those that come in need room. An over-full box must let the others out.
        int countAfter = User.User.monsterCountInMonsterBox + page.InUserMonsterIds.Count - page.OutUserMonsterIds.Count;
        if (page.InUserMonsterIds.Count > 0 && User.IsTooMuchForMonsterBox(countAfter)) Hub.OpenMonsterBoxFullDialog();
        else Run(Move());
    }

    IEnumerator Move()
    {
        if (page.OutUserMonsterIds.Contains(User.LeaderId))
        {
            string leader = Owner.UserMonsters[User.LeaderId].Species.GetName();
            var question = Hub.OpenYesNoDialog(new() { text = Texts.Format("PRECIOUS_LEADER", leader) + "\n" + Texts.Get("WALLET_LEADER_ASK") });
            yield return question;
            if (!question.IsYes) yield break;
        }

        var move = new TokenUpdateUserTokenMonsterListApi
        {
            Request = { inUserMonsterIds = [.. page.InUserMonsterIds], outUserMonsterIds = [.. page.OutUserMonsterIds] },
        };
        yield return move.SendConnecting();

        // After a refusal the choice stays.
        if (!move.Succeeded) yield break;

        Owner.TakeMonsters(move.Answer.userMonsters);
        GlobalCoroutine.Instance.StartCoroutine(FetchBox());
        Owner.ChangeState(WalletStateType.List);
    }

    /// <summary>The move's own answer names only those of the wallets.</summary>
    static IEnumerator FetchBox()
    {
        var box = new GetAllUserMonsterApi { IsSilent = true };
        yield return box.SendRequest();
        if (!box.Succeeded) CacheEvents.Instance.Doubted.SafeInvoke();
    }
}
