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

        /// <summary>For whoever closes the game while the last blow is still shown: they have fought to the end.</summary>
        public IEnumerator SettleOnLeaving<TRequest, TAnswer>(Func<DuelBattle, ApiBase<TRequest, TAnswer>> endCall)
            where TRequest : ApiRequest, new()
            where TAnswer : MatchEndResponse, new()
        {
            battle.Duel.CountFallen();
            if (!battle.Duel.IsDecided) yield break;
            var end = endCall(battle);
            end.IsSilent = true;
            yield return end.SendRequest();
        }

        /// <summary>Reports the duel, and files its replay. A result that doesn't arrive can be sent again.</summary>
        /// <param name="ask">Shows the question whether to send it again.</param>
        /// <param name="goOn">Gets the answer, or null if the player has given up. Doesn't run on the way to the title.</param>
        public IEnumerator Settle<TRequest, TAnswer>(
            ApiBase<TRequest, TAnswer> end, string replayKind, Func<UnsentResultContext, UnsentResultContext> ask, Action<TAnswer?> goOn)
            where TRequest : ApiRequest, new()
            where TAnswer : MatchEndResponse, new()
        {
            end.HasOwnQuestion = true;
            while (true)
            {
                yield return end.SendConnecting();
                if (ShellServices.IsGoingBackToTitle) yield break;
                if (end.Succeeded)
                {
                    UploadReplay(replayKind);
                    goOn(end.Answer);
                    yield break;
                }

                var question = ask(new() { IsWin = battle.Duel.IsWin });
                yield return question;
                if (question.IsYes) continue;
                goOn(null);
                yield break;
            }
        }
    }

    /// <summary>Sends the replay if the server wants it. Nobody waits for the answer.</summary>
    static void UploadReplay(string subType)
    {
        if (!ReplayController.IsSendEnable) return;
        GlobalCoroutine.Run(new SendBattleLogApi
        {
            Request =
            {
                logType = "pvp", subType = subType,
                logData = ReplayController.EncodeString, referenceId = Pvp.GetMatchingUserPvpBattleSeasonId(),
            },
            IsSilent = true,
        }.SendRequest());
    }

    /// <summary>Why the server has counted the duel as lost, whatever was reported.</summary>
    /// <param name="isRoundOver">Else another device has looked for a new one.</param>
    public static string ExplainForcedLoss(bool isRoundOver) => Texts.Get(isRoundOver ? DuelTexts.TooLate : DuelTexts.Overtaken);
}
