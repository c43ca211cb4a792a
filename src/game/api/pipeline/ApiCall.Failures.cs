namespace Quillmoor.Api;

// What a call does when it gets no answer, one that it can't read, or a refusal.
sealed partial class ApiCall
{
    const int ReloginLimit = 3;
    const float AutoPlayPause = 0.5f;
    const float FadeSeconds = 0.5f;

    int refusedTokens;

    static bool IsAutoPlaying => ShellServices.AutoPlay is { IsPlaying: true };

    IEnumerator OnTransportFailure(WebExchange exchange)
    {
        Log.Warning(IapLogRedactor.FormatTransportFailure(api.Path, exchange));
        if (api.IgnoreErrorHandling || api.IsSilent) yield break;
        if (api.IgnoreRetry)
        {
            yield return OpenCommonErrorDialog();
            yield break;
        }

        yield return GuardAutoPlay();
        if (next != RunKind.None) yield break;

        if (exchange.Result == WebResult.TimedOut)
        {
            Log.Info("TimeOut");
            yield return OfferResend(new ErrorDialogParameter { text = TextStringManager.GetTimeOutText() });
        }
        else if (exchange.Result == WebResult.ConnectionError)
        {
            yield return OfferResend(new ErrorDialogParameter { text = TextStringManager.GetConnectionErrorText() });
        }
        else if (!api.HasOwnQuestion)
        {
            yield return GiveUp(TextStringManager.GetDataProcessingErrorText());
            Log.Info(IapLogRedactor.FormatDataProcessingError(api.Path));
        }
    }

    IEnumerator OnParseFailure()
    {
        Log.Error(IapLogRedactor.FormatParseError(api.Path));
        if (api.IsSilent) yield break;
        yield return IsAutoPlaying
            ? GuardAutoPlay()
            : OfferResend(new ErrorDialogParameter { text = TextStringManager.GetApiUnknownErrorText() });
    }

    IEnumerator OnTokenRefused(string token)
    {
        Log.Warning($"[HTTP] WARNING {api.StatusCode}");
        // A server that refuses every token, or the login itself, must not keep the player waiting for ever.
        if (++refusedTokens > ReloginLimit || api is UserLoginApi)
        {
            if (!api.IsSilent) yield return RetryLimitHit();
            yield break;
        }

        timesSent--;
        yield return LogInAgain(token);
        next = RunKind.Plain;
    }

    IEnumerator LogInAgain(string oldToken)
    {
        var login = api.CreateReloginApi();
        login.IsSilent = api.IsSilent;
        login.HasOwnQuestion = api.HasOwnQuestion;
        return Relogin.Instance.Replace(oldToken, login);
    }

    IEnumerator OnServerError()
    {
        Log.Error(IapLogRedactor.FormatRefusal(api.Path, api.Response));
        refusedTokens = 0;
        if (api.IsSilent) yield break;
        if (IsAutoPlaying && (api.ErrorType == ErrorType.ExpiredQuest || api.Response.code == ServerErrorCode.QuestNotOpen))
        {
            yield return LeaveExpiredQuest();
            yield break;
        }

        if (api.Response.code == ServerErrorCode.BattleElsewhere && (!IsAutoPlaying || ShellServices.AutoPlay is { HasJustBegun: true }))
        {
            yield return AskToEndBattle();
            yield break;
        }

        // The price of a run's first battle is agreed. The player still looks on, and is asked anew.
        if (api.Response.code != ServerErrorCode.CostChanged) yield return GuardAutoPlay();
        if (next != RunKind.None) yield break;

        if (api.ErrorType == ErrorType.Retry)
        {
            yield return OfferResend(ServerErrorDialogs.AskToRetry());
        }
        else
        {
            yield return EndRefused();
        }
    }

    IEnumerator EndRefused()
    {
        if (!ServerErrorDialogs.ShowsCode(api.ErrorType)) api.OnCompleted();

        // Without a code, the server gives no reason. But it may have carried out an earlier attempt, whose answer was lost.
        bool hasReason = api is { ErrorType: ErrorType.Notify, Response.code: not 0 };
        if (hasReason || timesSent > 1) CacheEvents.Instance.Doubted.SafeInvoke();
        switch (api.ErrorType)
        {
            case ErrorType.NotDisplay:
                break;
            case ErrorType.Notify:
                if (api.Remedy is var (code, offer) && code == api.Response.code) offer();
                else FaultDialogs.Tell(ServerErrorDialogs.Notice(api.Response));
                onAnswer.SafeInvoke();
                break;
            case ErrorType.NgWord when onNgWord is not null:
                onNgWord();
                break;
            default:
                var wayOut = ServerErrorDialogs.WayOut(api.Response);
                if (ShellServices.AutoPlay is { ShowsResult: true } run && wayOut.selectOk is { } leave)
                {
                    // The player reads that first. It may have opened behind the cover of a battle that was to come.
                    ShellServices.Navigation?.FadeIn(FadeSeconds, showTip: true);
                    wayOut.selectOk = () => run.LeaveAfterResult(leave);
                }
                FaultDialogs.Tell(wayOut);
                // The screen is about to be left: the routine that has made the call must not go on behind the dialog.
                yield return new GivenUp();
                break;
        }
    }

    IEnumerator AskToEndBattle()
    {
        var question = new YesNoDialogParameter { text = Texts.Get(SystemTexts.EndBattleElsewhere), isDestructive = true };
        yield return ShellServices.Open(question);
        if (question.IsYes)
        {
            api.AgreeToEndBattle();
            next = RunKind.Plain;
        }
        else
        {
            ShellServices.AutoPlay?.Abandon();
            api.OnCompleted();
            onAnswer.SafeInvoke();
        }
    }

    /// <summary>
    /// Nobody watches auto-play: its first failure is sent again without a word, and is settled by that. The second ends the run of battles, and
    /// the player hears of it as of any other.
    /// </summary>
    IEnumerator GuardAutoPlay()
    {
        if (!IsAutoPlaying) yield break;
        if (current == RunKind.Flagged)
        {
            yield return StopAutoPlayAndOpenErrorDialog(SystemTexts.AutoPlayCallFailed);
        }
        else
        {
            yield return new WaitForSeconds(AutoPlayPause);
            next = RunKind.Flagged;
        }
    }

    IEnumerator LeaveExpiredQuest()
    {
        ShellServices.Navigation?.FadeIn(FadeSeconds, showTip: true);
        if (api.ErrorType == ErrorType.ExpiredQuest)
        {
            yield return StopAutoPlayAndOpenErrorDialog(
                SystemTexts.AutoPlayQuestEnded, () => ShellServices.Navigation?.FadeToHome(FadeSeconds));
        }
        else
        {
            // The next battle has not begun: the run ends as if the game itself had noticed.
            ShellServices.AutoPlay?.EndWithQuest();
        }

        yield return new GivenUp();
    }

    static IEnumerator StopAutoPlayAndOpenErrorDialog([TextKey] string textKey, Action? onResultClosed = null)
    {
        ShellServices.AutoPlay?.StopAndShowResult(onResultClosed);
        yield return FaultDialogs.Tell(new CommonDialogParameter { text = Texts.Get(textKey), isTrouble = true });
    }

    static IEnumerator RetryLimitHit()
    {
        yield return FaultDialogs.Tell(ServerErrorDialogs.RetryLimit());
    }

    IEnumerator OfferResend(DialogParameter fault)
    {
        if (api.HasOwnQuestion) yield break;
        yield return FaultDialogs.BeforeRetry(fault);
        next = RunKind.Flagged;
    }

    IEnumerator OpenCommonErrorDialog() => GiveUp(TextStringManager.GetCommonErrorText());

    IEnumerator GiveUp(string text)
    {
        yield return FaultDialogs.Tell(new ErrorDialogParameter { text = text, selectOk = ShellServices.BackToTitle });
        api.OnFailed(api.StatusCode);
        api.OnCompleted();
    }
}
