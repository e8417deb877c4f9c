namespace Tolvar.Shared;

/// <summary>The library's road into the host's log. The host sets the logger before it uses anything else here.</summary>
public static class Log
{
    public static ISharedLogger Logger;

    public static void Info(object? msg) => Logger.Info(msg);

    public static void Error(object? msg) => Logger.Error(msg);
}
