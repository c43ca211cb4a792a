namespace Quillmoor.Shell;

/// <summary>Swallows input while the game waits for the server. It is up while it is shown, or held by anybody.</summary>
public sealed partial class ConnectingContext : Context, IConnectingIndicator
{
    readonly HashSet<ConnectingScope> scopes = [];
    bool isShown;

    [PropertyName] public partial bool IsActive { get; set; }

    /// <summary>Set while a dialog beneath waits for the player's answer: the indicator is hidden until then, even if it is held.</summary>
    public bool GivesWay
    {
        get;
        set
        {
            field = value;
            Refresh(isShown);
        }
    }

    /// <summary>Not counted: one <see cref="Hide"/> ends any number of these. Prefer a <see cref="ConnectingScope"/>.</summary>
    [UnusedByGame] public void Show() => Refresh(shown: true);

    public void Hide() => Refresh(shown: false);

    IDisposable IConnectingIndicator.Hold() => new ConnectingScope(this);

    /// <summary>Takes the indicator away, whoever holds it.</summary>
    public void Clear()
    {
        scopes.Clear();
        Hide();
    }

    internal void Enter(ConnectingScope scope)
    {
        scopes.Add(scope);
        Refresh(isShown);
    }

    internal void Leave(ConnectingScope scope)
    {
        scopes.Remove(scope);
        Refresh(isShown);
    }

    void Refresh(bool shown)
    {
        isShown = shown;
        IsActive = !GivesWay && (shown || scopes.Count > 0);
    }
}

/// <summary>Keeps a connecting indicator up until it is disposed, which a routine's <c>using</c> does however the routine ends.</summary>
public sealed class ConnectingScope : IDisposable
{
    readonly ConnectingContext indicator;

    public ConnectingScope(ConnectingContext? indicator = null)
    {
        this.indicator = indicator ?? Hub.Connecting;
        this.indicator.Enter(this);
    }

    public void Dispose() => indicator.Leave(this);
}
