using System.Collections;
using Quillmoor.Api;
using Quillmoor.Core;
using Quillmoor.Protocol;
using Quillmoor.Shell;
using static Quillmoor.Api.Caches;

namespace Quillmoor.Desktop;

/// <summary>Straight into a quest's battle, for plays and measures that are not about the way there. The device must have an account.</summary>
static class QuestShortcut
{
    public static void StartQuest(this TestGame game, int questId, int partyNumber = 1)
    {
        if (User.User.id == 0) game.Await("the login", LogIn());
        game.Await("the party", new MonsterPartyListApi { Request = { partyType = $"{(int)MonsterPartyType.Quest}" } }.SendRequest());
        var party = User.GetUserMonsterPartyByTypeAndPartyNumber(MonsterPartyType.Quest, partyNumber)
            ?? throw new PlayFailure($"The player has no party {partyNumber}.");

        var start = new QuestStartQuestApi { Request = { questId = questId, userMonsterPartyId = party.id } };
        game.Await("the quest", new QuestShowDetailApi { Request = { questId = questId } }.SendRequest());
        game.Await("its start", start.SendRequest());
        if (!start.Succeeded) throw new PlayFailure($"The server does not start quest {questId}.");

        Quest.SelectedDungeonId = Quest.GetQuest(questId)?.dungeonId ?? 0;
        Quest.UpdateSelectedQuestId(questId);
        Quest.UpdateSelectedMosnterPartyId(party.id);
        SystemManager.Instance.GoTo(SceneType.Ingame);
    }

    // The first call that needs a session opens one, with the saved wallet.
    static IEnumerator LogIn()
    {
        yield return new GetOperationConfigTableApi().SendRequest();
        ClientInfo.Instance.SetClientKey(Master.GetOperationConfigString("CLIENT_KEY"));
        yield return CommonApiDataHelper.Instance.GetAllMasterData();
        yield return new UserGetInfoApi().SendRequest();
        yield return new GetAllUserMonsterApi().SendRequest();
        NetworkManager.Instance.ApiParamEncryptManager.Init(Master.GetOperationConfigString("api_param_encrypt_public_key"));
        yield return AssetBundleManagerWrapper.Setup(Setting.Current);
    }

    static void Await(this TestGame game, string what, IEnumerator routine)
    {
        var running = GlobalCoroutine.Instance.StartCoroutine(routine);
        game.WaitUntil(what, () => running.IsDone);
    }
}
