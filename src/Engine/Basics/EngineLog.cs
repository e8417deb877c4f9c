namespace Engine;

public enum LogLevel { Info, Warn, Error }

/// <summary>What the engine has to say, from any thread, to whatever sink the game sets.</summary>
public static class EngineLog
{
    public static Action<LogLevel, string> Sink = ToConsole;

    public static void Info(string text) => Sink(LogLevel.Info, text);
    public static void Warn(string text) => Sink(LogLevel.Warn, text);
    public static void Error(string text) => Sink(LogLevel.Error, text);

    public static void ToConsole(LogLevel level, string text) => Console.Error.WriteLine(level == LogLevel.Info ? text : $"{level}: {text}");
}
