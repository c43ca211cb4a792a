using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Quillmoor.Screens;

/// <summary>A page that fights many battles, one run at a time and a little in each frame, and writes what came of them.</summary>
public abstract class Simulator<TContext> : ToolPage<TContext> where TContext : SimulatorContext, new()
{
    const int TurnsInAFrame = 5000;
    const float FirstPercentage = 0.01f;

    static readonly JsonSerializerOptions Readable = new()
    {
        IncludeFields = true,
        WriteIndented = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    int turnsInThisFrame;

    /// <summary>Sees each battle when it is over.</summary>
    public event Action<HeadlessBattle>? Fought;

    protected BPSimulationCommon Common { get; } = new();

    protected static string LogFolder => Path.Combine(Stage.Current.Platform.Folders.Data, "simulations");

    protected sealed override IEnumerator Load()
    {
        yield return Common.Load(Fail);
        if (!Common.IS_LOADED) yield break;
        Page.SelectStop = Stop;
        Page.IsReady = true;
        OnLoaded();
    }

    protected abstract void OnLoaded();

    protected void Run(IEnumerator simulation)
    {
        if (Page.IsReady) StartCoroutine(WithProgress(simulation));
    }

    protected void Fail(string reason)
    {
        Log.Error(reason);
        Page.Status = reason;
    }

    protected bool TryReadBattleCount(out int count)
    {
        if (int.TryParse(Page.BattleCount, CultureInfo.InvariantCulture, out count) && count > 0) return true;
        Fail(Texts.Get("DEV_NO_COUNT"));
        return false;
    }

    protected bool CanDrawParty(int members)
    {
        if (members <= Common.Candidates.Length) return true;
        Fail(Texts.Format("DEV_FEW_CANDIDATES", members, Common.Candidates.Length));
        return false;
    }

    /// <summary>A frame passes after each so many battles, and sooner if they are long, so that the window stays alive.</summary>
    protected IEnumerator Repeat(int battles, int battlesInAFrame, Func<HeadlessBattle> fight, Action<float>? showShare = null)
    {
        for (int index = 0; index < battles; index++)
        {
            var battle = fight();
            Fought.SafeInvoke(battle);
            turnsInThisFrame += battle.Turns;
            showShare.SafeInvoke((index + 1f) / battles);
            if (index % battlesInAFrame != 0 && turnsInThisFrame < TurnsInAFrame) continue;
            turnsInThisFrame = 0;
            yield return null;
        }
    }

    /// <summary>The file is named by the time, without the colons that not every file system takes.</summary>
    protected void WriteLog(string prefix, object log)
    {
        string time = Time.UtcNow.ToString("o").Replace(':', '-');
        string path = Path.Combine(LogFolder, $"{prefix}{time}.json");
        try
        {
            Directory.CreateDirectory(LogFolder);
            File.WriteAllText(path, JsonSerializer.Serialize(log, Readable));
            Page.Status = Texts.Format("DEV_WRITTEN", path);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Fail(Texts.Format("DEV_NOT_WRITTEN", trouble.Message));
        }
    }

    IEnumerator WithProgress(IEnumerator simulation)
    {
        Page.Status = "";
        Page.ShowPercentage(FirstPercentage);
        Page.IsReady = false;
        Page.IsRunning = true;
        try
        {
            yield return null;
            yield return simulation;
        }
        finally
        {
            Page.IsRunning = false;
            Page.IsReady = true;
        }
    }

    void Stop()
    {
        StopAllCoroutines();
        Page.Status = Texts.Get("DEV_STOPPED");
    }
}

/// <summary>The number of battles, and the progress of a run.</summary>
public partial class SimulatorContext : ToolPageContext
{
    [EventMethod] public Action? SelectStop;

    [PropertyName] public partial string BattleCount { get; set; } = "100";
    [PropertyName] public partial bool IsRunning { get; set; }
    [PropertyName] public partial float Percentage { get; set; }
    [PropertyName] public partial float Progress { get; set; }

    public void ShowPercentage(float percentage)
    {
        Percentage = percentage;
        Progress = percentage / 100;
    }
}
