using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>What the server is told when a duel has ended.</summary>
public static class DuelReport
{
    extension(DuelBattle battle)
    {
        public PvPResultType Outcome => battle.Duel.IsWin ? PvPResultType.WON : PvPResultType.LOST;

        /// <summary>The end call's result: battle log id, outcome, the player's battle power and the largest damage, encrypted.</summary>
        public string SealResult()
        {
            int[] summary = [Pvp.UserPvpBattleLogId, (int)battle.Outcome, battle.Context.GetPlayerTotalBP(), battle.Context.MaxDamage];
            return NetworkManager.Instance.ApiParamEncryptManager.ParamEncrypt(string.Join(':', summary));
        }
    }

    /// <summary>Sends the replay if the server wants it. Nothing depends on the answer.</summary>
    public static IEnumerator UploadReplay(string subType)
    {
        if (!ReplayController.IsSendEnable) yield break;
        yield return new SendBattleLogApi
        {
            Request =
            {
                logType = "pvp", subType = subType,
                logData = ReplayController.EncodeString, referenceId = Pvp.GetMatchingUserPvpBattleSeasonId(),
            },
        }.SendRequest();
    }

    /// <summary>The server has counted the duel as lost, whatever was reported. Ends with the player's OK.</summary>
    public static IWait TellForcedLoss() => Hub.OpenErrorDialog(new() { text = Texts.Get(DuelTexts.PeriodOver) });
}
