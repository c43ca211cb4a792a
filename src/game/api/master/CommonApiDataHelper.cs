using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>Downloads all common tables at the start, and later only those whose version has risen.</summary>
public sealed class CommonApiDataHelper : Singleton<CommonApiDataHelper>, IApiDataHelper
{
    // A count: the title may start a download while one that it abandoned is still ending.
    int downloads;

    public CommonApiDataHelper() => Stage.Provide<IApiDataHelper>(this);

    public bool IsGetAllMasterDataApiRunning => downloads > 0;

    public static bool HasMasterData => Master.MasterVersion != MasterDataCache.NeverDownloaded;

    public bool HasNewMasterVersion(int serverMasterVersion) => HasMasterData && Master.MasterVersion < serverMasterVersion;

    /// <param name="callback">Runs only if the tables have arrived.</param>
    public IEnumerator GetAllMasterData(bool showLoading = false, Action? callback = null) =>
        GetAllMasterData(showLoading, (status, answer) =>
        {
            if (status != StatusCode.Success) return;
            Master.TableVersions = answer.commonTableVersions;
            callback.SafeInvoke();
        });

    /// <summary>The same download for a caller who wants the answer itself. The versions that are held stay as they are.</summary>
    public IEnumerator GetAllMasterData(bool showLoading, Action<StatusCode, GetCommonTableResponse> resultCallback)
    {
        using var indicator = showLoading ? ShellServices.Connecting?.Hold() : null;
        yield return Counted(new GetCommonTableApi().SendRequest(resultCallback));
    }

    /// <summary>Waits for the first download and, if that has ended without the tables, asks for them until they come.</summary>
    public IEnumerator EnsureMasterData()
    {
        if (IsGetAllMasterDataApiRunning)
            using (ShellServices.Connecting?.Hold()) yield return new WaitWhile(() => IsGetAllMasterDataApiRunning);

        while (!HasMasterData && !ShellServices.IsGoingBackToTitle)
        {
            yield return GetAllMasterData(showLoading: true);
            if (HasMasterData) yield break;
            yield return FaultDialogs.BeforeRetry(new ErrorDialogParameter { text = TextStringManager.GetInitializeErrorText() });
        }
    }

    public IEnumerator UpdateAllMasterData() => Counted(Refresh());

    static IEnumerator Refresh()
    {
        var versions = new GetCommonTableVersionsApi();
        yield return versions.SendRequest();
        if (!versions.Succeeded) yield break;

        var latest = versions.Answer.commonTableVersions;
        while (Master.TableVersions.GetTablesOlderThan(latest) is [_, ..] tables)
        {
            var download = new GetCommonTableByNamesApi { Request = { tables = tables } };
            yield return download.SendRequest();
            if (!download.Succeeded) yield break;
            Master.TableVersions.Update(latest);

            // Another table may have risen since the versions were asked for.
            latest = download.Answer.commonTableVersions;
        }
    }

    IEnumerator Counted(IEnumerator download)
    {
        downloads++;
        try
        {
            yield return download;
        }
        finally
        {
            downloads--;
        }
    }
}
