namespace Engine;

/// <summary>Logs the engine's messages from any thread. The game chooses where they go.</summary>
public static class EngineLog
{
    public static Action<LogLevel, string> Sink = WriteToConsole;

    /// <summary>Raised for every message, on the thread that logs it.</summary>
    internal static event Action<LogLevel, string>? Logged;

    public static void Info(string text) => Write(LogLevel.Info, text);
    public static void Warn(string text) => Write(LogLevel.Warn, text);
    public static void Error(string text) => Write(LogLevel.Error, text);

    /// <summary>Writes a message to the terminal. Leaves out control characters: messages can contain text from a server, which could manipulate the terminal.</summary>
    public static void WriteToConsole(LogLevel level, string text)
    {
        text = string.Concat(text.Where(static c => !char.IsControl(c) || c is '\n' or '\t'));
        try
        {
            Console.Error.WriteLine(level == LogLevel.Info ? text : $"{level}: {text}");
        }
        catch (IOException)
        {
            // stderr is redirected to a full disk, or its reader is gone
        }
    }

    static void Write(LogLevel level, string text)
    {
        Logged?.Invoke(level, text);
        Sink(level, text);
    }
}
