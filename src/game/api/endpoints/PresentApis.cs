using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>Fetches one page of the present box.</summary>
[ApiPath("/presentBox/list", HttpMethod.GET)]
public sealed class PresentBoxListApi : ApiBase<PresentBoxListRequest, PresentBoxListResponse>;

/// <summary>Takes presents out of the box.</summary>
[ApiPath("/presentBox/receivePresent", HttpMethod.POST)]
public sealed class PresentBoxReceivePresentApi : ApiBase<PresentBoxReceivePresentRequest, PresentBoxReceivePresentResponse>
{
    protected override void OnSuccess(PresentBoxReceivePresentResponse answer)
    {
        User.UpdateUser(answer.user);
        User.UpdateUserItems(answer.userItems);
        answer.changedUserDataList?.Apply();
        if (answer.gachaResultContents is not { } draws) return;
        Gacha.UpdateGachaTicketResultContents(draws);
        foreach (var draw in draws) User.UpdateUserMonster(draw.userMonster);
    }
}

/// <summary>Collects today's login bonuses.</summary>
[ApiPath("/loginBonus/receive", HttpMethod.POST)]
public sealed class LoginBonusReceiveApi : NoticeApi<LoginBonusReceiveRequest, LoginBonusReceiveResponse>
{
    /// <summary>An answer that was slow doesn't know yet what the player has read meanwhile.</summary>
    protected override void OnSuccess(LoginBonusReceiveResponse answer)
    {
        int today = GameDay.Of(Time.UtcNow);
        answer.receiveLoginBonusList = Array.FindAll(
            answer.receiveLoginBonusList, series => !User.BonusesRead.Contains((today, series.loginBonus.id)));
    }
}

/// <summary>Lists the running login bonuses.</summary>
[ApiPath("/loginBonus/list", HttpMethod.GET)]
public sealed class LoginBonusListApi : ApiBase<LoginBonusListRequest, LoginBonusListResponse>;
