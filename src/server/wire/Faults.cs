namespace Quillmoor.Server;

/// <summary>A way in which a real server fails.</summary>
public abstract record Fault
{
    /// <summary>Nothing is done; the answer is an error of this kind.</summary>
    public sealed record Error(ErrorType Type, int Code = 0, string Message = "") : Fault;

    /// <summary>Nothing is done; the connection is closed without a word.</summary>
    public sealed record Refused : Fault;

    /// <summary>The request is carried out and saved, but the connection breaks in the middle of the answer.</summary>
    public sealed record Cut : Fault;

    /// <summary>The request is carried out once this much time has passed on the server's clock.</summary>
    public sealed record Slow(TimeSpan Delay) : Fault;

    /// <summary>The request is carried out at once, but the answer takes this much time on the server's clock.</summary>
    public sealed record Late(TimeSpan Delay) : Fault;

    /// <summary>Nothing is done; the answer is a page such as a proxy would send.</summary>
    public sealed record Garbage : Fault;
}

/// <summary>The switch with which tests and plays make any endpoint, or any file of the store, fail.</summary>
public sealed class Faults
{
    public const int Always = int.MaxValue;

    sealed class Order(string path, Fault fault, int times)
    {
        public Fault Fault => fault;
        public int Left { get; set; } = times;

        public bool Covers(string asked) => path.EndsWith('*') ? asked.StartsWith(path[..^1], StringComparison.Ordinal) : asked == path;
    }

    readonly List<Order> orders = [];
    readonly Lock turn = new();

    /// <param name="path">"/gacha/execute", or with * for all paths that begin so: "/store/*", "*".</param>
    /// <param name="fault">What happens to the next requests.</param>
    /// <param name="times">To how many of them.</param>
    public void Set(string path, Fault fault, int times = 1)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(times);
        lock (turn) orders.Add(new Order(path, fault, times));
    }

    public void Clear()
    {
        lock (turn) orders.Clear();
    }

    internal Fault? Take(string path)
    {
        lock (turn)
        {
            var order = orders.Find(order => order.Covers(path));
            if (order is not null && --order.Left == 0) orders.Remove(order);
            return order?.Fault;
        }
    }
}
