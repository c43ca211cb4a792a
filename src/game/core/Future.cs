namespace Quillmoor.Core;

[UnusedByGame]
public interface IFuture
{
    bool IsCompleted { get; }
    void Complete();
    IFuture Observe(Action callback);
}

[UnusedByGame]
public interface IFuture<T>
{
    T? Result { get; }
    void Complete(T result);
    IFuture<T> Observe(Action<T> callback);
}

[UnusedByGame]
public interface IFuture<T, TError>
{
    bool IsSuccess { get; }
    bool IsFailed { get; }
    void Success(T result);
    void Failed(TError error);
    IFuture<T, TError> ObserveSuccess(Action<T> callback);
    IFuture<T, TError> ObserveFailed(Action<TError> callback);
}

/// <summary>The end of work that is still under way: observe it, or yield it from a routine. Late observers hear nothing.</summary>
[UnusedByGame]
public class Future : IFuture, IWait
{
    event Action? Completed;

    public bool IsCompleted { get; private set; }

    public bool KeepWaiting => !IsCompleted;

    public void Complete()
    {
        IsCompleted = true;
        Completed.SafeInvoke();
    }

    public IFuture Observe(Action callback)
    {
        Completed += callback;
        return this;
    }
}

/// <summary>A future with a result, whose observers hear of it before those of the completion.</summary>
[UnusedByGame]
public class Future<T> : Future, IFuture<T>
{
    event Action<T>? Resulted;

    public T? Result { get; private set; }

    public void Complete(T result)
    {
        Result = result;
        Resulted.SafeInvoke(result);
        Complete();
    }

    public IFuture<T> Observe(Action<T> callback)
    {
        Resulted += callback;
        return this;
    }
}

/// <summary>A future that ends with a result or with an error.</summary>
[UnusedByGame]
public class Future<T, TError> : Future<T>, IFuture<T, TError>
{
    event Action<TError>? Failing;

    public bool IsFailed { get; private set; }

    public bool IsSuccess => !IsFailed;

    public TError? Error { get; private set; }

    public void Success(T result)
    {
        IsFailed = false;
        Complete(result);
    }

    public void Failed(TError error)
    {
        IsFailed = true;
        Error = error;
        Failing.SafeInvoke(error);
        Complete();
    }

    public IFuture<T, TError> ObserveComplete(Action callback)
    {
        Observe(callback);
        return this;
    }

    public IFuture<T, TError> ObserveSuccess(Action<T> callback)
    {
        Observe(callback);
        return this;
    }

    public IFuture<T, TError> ObserveFailed(Action<TError> callback)
    {
        Failing += callback;
        return this;
    }
}
