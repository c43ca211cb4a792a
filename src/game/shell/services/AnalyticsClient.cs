namespace Quillmoor.Shell;

/// <summary>One value of an event: a text or a whole number.</summary>
public readonly record struct EventParameter(string Name, object Value)
{
    public static implicit operator EventParameter((string Name, string Text) pair) => new(pair.Name, pair.Text);

    public static implicit operator EventParameter((string Name, long Number) pair) => new(pair.Name, pair.Number);

    public override string ToString() => Value is string ? $"{Name}=\"{Value}\"" : $"{Name}={Value}";
}

/// <summary>Takes the analytics events. They go to the game's log, and so never leave the machine.</summary>
public sealed class AnalyticsClient : Singleton<AnalyticsClient>, IReviewAnalytics
{
    bool isCollecting;

    /// <summary>What happens before this is not recorded.</summary>
    public void EnableCollection()
    {
        isCollecting = true;
        Stage.Provide<IReviewAnalytics>(this);
    }

    public void SetUserId(string userId) => Record($"user {userId}");

    public void SetUserProperty(string name, string value) => Record($"property {new EventParameter(name, value)}");

    public void LogEvent(string name, params IEnumerable<EventParameter> parameters) => Record($"{name}({string.Join(", ", parameters)})");

    void IReviewAnalytics.ShowStoreReview(int screen) => AnalyticsEvents.ShowStoreReview(screen);

    void Record(string line)
    {
        if (isCollecting) Log.Info($"Analytics: {line}");
    }
}
