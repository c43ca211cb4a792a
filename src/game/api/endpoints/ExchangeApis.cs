using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>Lists the offers of the exchange.</summary>
[ApiPath("/exchange/list", HttpMethod.GET)]
public sealed class ExchangeListApi : ApiBase<ExchangeListRequest, ExchangeListResponse>
{
    protected override void OnSuccess(ExchangeListResponse answer)
    {
        if (answer.exchangeList.Length > 0) Exchange.SetExchangeList(answer.exchangeList);
    }
}

/// <summary>Makes an exchange.</summary>
[ApiPath("/exchange/execute", HttpMethod.POST)]
public sealed class ExchangeExecuteApi : ApiBase<ExchangeExecuteRequest, ExchangeExecuteResponse>
{
    protected override void OnSuccess(ExchangeExecuteResponse answer)
    {
        User.UpdateUser(answer.user);
        answer.changedUserDataList?.Apply();
    }
}

/// <summary>Fetches one page of the monsters that an offer would take.</summary>
[UnusedByGame]
[ApiPath("/exchange/getMaterialMonsters", HttpMethod.GET)]
public sealed class ExchangeMaterialMonsterListApi : ApiBase<ExchangeMaterialMonsterListRequest, ExchangeMaterialMonsterListResponse>;
