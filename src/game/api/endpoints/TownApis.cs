/*
 * Requests the home screen's data and spreads the one answer over the user and master caches;
 * changed user data and articles are skipped when null, while the other parts are applied on every
 * success.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>Fetches all that the home screen shows.</summary>
[ApiPath("/town/getInfo", HttpMethod.POST)]
public sealed class TownGetInfoApi : ApiBase<TownGetInfoRequest, TownGetInfoResponse>
{
    protected override void OnSuccess(TownGetInfoResponse answer)
    {
        User.UpdateUser(answer.user);
        answer.masterDataList.Apply();
        User.UpdateUserMonsters(answer.userMonsters);
        answer.changedUserDataList?.Apply();
        User.SetUserItems(answer.userItems);
        User.SetUserEvolutionItems(answer.userEvolutionItems);
        answer.ApplyNews();
        answer.articleDatas?.Apply();
        User.UpdateComebackFlag(answer.autoQuestPlayFlag);
    }
}
