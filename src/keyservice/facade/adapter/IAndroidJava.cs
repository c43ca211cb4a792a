namespace Nimbrel.Adapter;

/// <summary>The application's way into Android's Java machine.</summary>
public interface IAndroidJava
{
    /// <summary>Zero if there is none.</summary>
    nint JavaVm { get; }

    /// <summary>The class whose static field holds the current activity.</summary>
    string PlayerClassName { get; }

    IJavaObject FindClass(string name);
}

/// <summary>A handle on a Java object or class. Disposing releases it.</summary>
public interface IJavaObject : IDisposable
{
    T? GetStatic<T>(string field);

    T? Call<T>(string method, params object[] arguments);

    T? CallStatic<T>(string method, params object[] arguments);

    void CallStatic(string method, params object[] arguments);
}

static class AndroidJava
{
    public static IJavaObject? CurrentActivity(this IAndroidJava java)
    {
        using var player = java.FindClass(java.PlayerClassName);
        return player.GetStatic<IJavaObject>("currentActivity");
    }
}
