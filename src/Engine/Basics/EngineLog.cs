namespace Engine;

/// <summary>What the engine has to say, from any thread, to whatever sink the game sets.</summary>
public static class EngineLog
{
    public static Action<LogLevel, string> Sink = ToConsole;

    /// <summary>Listens beside the sink, on the thread that speaks.</summary>
    internal static event Action<LogLevel, string>? Logged;

    public static void Info(string text) => Write(LogLevel.Info, text);
    public static void Warn(string text) => Write(LogLevel.Warn, text);
    public static void Error(string text) => Write(LogLevel.Error, text);

    public static void ToConsole(LogLevel level, string text)
    {
        try
        {
            Console.Error.WriteLine(level == LogLevel.Info ? text : $"{level}: {text}");
        }
        catch (IOException)
        {
            // The disk that the console is written to is full, or nobody listens any more.
        }
    }

    static void Write(LogLevel level, string text)
    {
        Logged?.Invoke(level, text);
        Sink(level, text);
    }
}
