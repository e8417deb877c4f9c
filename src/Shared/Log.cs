namespace Tolvar.Shared;

/// <summary>Logs through the game or the server, which must set <see cref="Logger"/> before using anything else in this library.</summary>
public static class Log
{
    public static ISharedLogger Logger;

    public static void Info(object? msg) => Logger.Info(msg);

    public static void Error(object? msg) => Logger.Error(msg);
}
