using Microsoft.Extensions.Logging;

namespace Nimbrel.Adapter;

/// <summary>Lets the core client write to the engine's log.</summary>
public sealed class EngineLoggerFactory(LogLevel minimumLevel) : ILoggerFactory
{
    public EngineLoggerFactory() : this(DefaultMinimumLevel()) { }

    public static LogLevel DefaultMinimumLevel() => EngineHost.Current.IsDevelopmentBuild ? LogLevel.Debug : LogLevel.Warning;

    public ILogger CreateLogger(string categoryName) => new EngineLogger(categoryName, minimumLevel);

    public void AddProvider(ILoggerProvider provider) { }

    public void Dispose() { }

    sealed class EngineLogger(string category, LogLevel minimumLevel) : ILogger
    {
        public bool IsEnabled(LogLevel level) => level != LogLevel.None && level >= minimumLevel;

        public IDisposable BeginScope<TState>(TState state) where TState : notnull => NullScope.Instance;

        public void Log<TState>(
            LogLevel level, EventId eventId, TState state, Exception? exception, Func<TState, Exception?, string>? formatter)
        {
            if (!IsEnabled(level)) return;
            string line = $"[Nimbrel/{category}] {(formatter is null ? state?.ToString() : formatter(state, exception))}";
            if (level >= LogLevel.Error) EngineHost.Current.LogError(line);
            else if (level == LogLevel.Warning) EngineHost.Current.LogWarning(line);
            else EngineHost.Current.Log(line);
        }

        sealed class NullScope : IDisposable
        {
            public static readonly NullScope Instance = new();

            public void Dispose() { }
        }
    }
}
