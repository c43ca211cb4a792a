/*
 * Lists, details, draws and chances of gachas, each written from a successful answer into the
 * shared caches. Master takes the gachas, prices and contents, while Gacha holds a single current
 * one. A detail or a stored wish therefore has to reach both, or the two would disagree. Draws
 * touch neither and change only the player's data.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>Lists the gachas on offer.</summary>
[ApiPath("/gacha/list", HttpMethod.GET)]
public sealed class GachaListApi : ApiBase<GachaListRequest, GachaListResponse>
{
    protected override void OnSuccess(GachaListResponse answer) => Master.UpdateGachas(answer.activeGachas);
}

/// <summary>Fetches a gacha's prices and featured contents.</summary>
[ApiPath("/gacha/detail", HttpMethod.GET)]
public sealed class GachaDetailApi : ApiBase<GachaDetailRequest, GachaDetailResponse>
{
    protected override void OnSuccess(GachaDetailResponse answer)
    {
        if (answer.gacha is not null)
        {
            // Gacha takes the answer's gacha whatever it held before, whereas Master's entry is
            // changed only if it has one under that id.
            Gacha.UpdateGacha(answer.gacha);
            Master.GetGacha(answer.gacha.id)?.Update(answer.gacha);
        }

        // Stands outside the check, so prices are stored even when the answer has no gacha.
        Master.UpdateGachaPrices(answer.gachaPrices);
    }
}

/// <summary>Stores the monsters that the player wishes for.</summary>
[ApiPath("/gacha/select", HttpMethod.POST)]
public sealed class GachaSelectApi : ApiBase<GachaSelectRequest, GachaSelectResponse>
{
    protected override void OnSuccess(GachaSelectResponse answer)
    {
        if (answer.gacha is not { } gacha) return;
        Master.UpdateGachas([gacha]);
        // A wish for gacha 7 while Gacha holds 5 changes Master alone, so the current one isn't
        // replaced.
        if (gacha.id == Gacha.Gacha.id) Gacha.UpdateGacha(gacha);
    }
}

/// <summary>Pays for one draw or ten.</summary>
[ApiPath("/gacha/execute", HttpMethod.POST, ignoreRetry: true)]
public sealed class GacheExecuteApi : ApiBase<GachaExecuteRequest, GacheExecuteResponse>
{
    protected override void OnSuccess(GacheExecuteResponse answer)
    {
        User.UpdatePurse(answer.user);
        // Applied after the purse, and skipped when the answer has no such list.
        answer.changedUserDataList?.Apply();
    }
}

/// <summary>Fetches a gacha's chances.</summary>
[ApiPath("/gacha/getProvidingRatio", HttpMethod.GET)]
public sealed class GachaProvidingRatioApi : ApiBase<GachaProvidingRatioRequest, GachaProvidingRatioResponse>
{
    protected override void OnSuccess(GachaProvidingRatioResponse answer)
    {
        Master.UpdateGachaContents(answer.gachaContents);
        Master.UpdateGachaTicketContents(answer.gachaTicketContents);
    }
}

/// <summary>Fetches a ticket's chances.</summary>
[ApiPath("/gachaTicket/getProvidingRatio", HttpMethod.GET)]
public sealed class GetGachaTicketProvidingRatioApi : ApiBase<GetGachaTicketProvidingRatioRequest, GetGachaTicketProvidingRatioResponse>
{
    protected override void OnSuccess(GetGachaTicketProvidingRatioResponse answer) =>
        Master.UpdateGachaTicketContents(answer.gachaTicketContents);
}
