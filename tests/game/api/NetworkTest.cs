namespace Quillmoor.Tests;

/// <summary>The ground for tests of what talks to the network: a stage with a scripted one, and a shell that only takes notes.</summary>
public abstract class NetworkTest : IDisposable
{
    protected NetworkTest()
    {
        Game = new TestStage(platform => platform with { Http = Network, OpenLink = OpenedLinks.Add });
        Shell = new RecordingShell();
    }

    protected ScriptedNetwork Network { get; } = new();
    protected TestStage Game { get; }
    protected RecordingShell Shell { get; }
    protected List<Uri> OpenedLinks { get; } = [];

    public void Dispose() => Game.Dispose();

    /// <summary>Waits for a dialog, checks its text and presses a button.</summary>
    protected void Answer(string text, bool firstButton = true)
    {
        Game.StepUntil(() => Shell.OpenDialog is not null);
        Assert.Equal(text, Shell.OpenDialog?.text);
        Assert.NotEqual("", text);
        Shell.Press(firstButton);
    }

    protected void Finish(Coroutine routine) => Game.StepUntil(() => routine.IsDone);
}
