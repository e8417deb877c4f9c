using System.ComponentModel;

namespace Mirevale.Online.Connection;

/// <summary>Runs the player's own server, which only this game can connect to.</summary>
public static class OwnServer
{
    const string Host = "own.invalid";

    public const string Address = $"http://{Host}";

    /// <summary>The delay before each restart after a crash, in seconds. After the last restart, the server stays off until the player returns to the menu.</summary>
    static readonly double[] RestartDelays = [1, 5, 25];

    static readonly EngineLogger _log = new("OwnServer");
    static readonly Task<string?> NoSocket = Task.FromResult<string?>(null);

    static ServerProcess? _server;
    static bool _isStarting;
    static int _crashCount;

    static bool IsAlive => _isStarting || _server is { HasEnded: false };

    public static void StartIfNeeded()
    {
        if (IsAlive)
            return;
        _crashCount = 0;
        RunServer().Forget();
    }

    /// <summary>Starts the server and waits until it exits. Requests made during startup wait until the server is ready.</summary>
    static async Task RunServer()
    {
        var socketPath = new TaskCompletionSource<string?>(TaskCreationOptions.RunContinuationsAsynchronously);
        (_server, _isStarting) = (null, true);
        Web.SocketPaths[Host] = socketPath.Task;
        InternetChecker.Inst.PingNow();
        string error;
        try
        {
            await Worker.Run(() => socketPath.SetResult((_server = new()).WaitForSocket()));
            _isStarting = false;
            InternetChecker.Inst.PingNow();
            error = await _server!.WaitForExit();
        }
        catch (Win32Exception e)
        {
            socketPath.TrySetResult(null);
            (_isStarting, error) = (false, e.Message);
        }
        Web.SocketPaths[Host] = NoSocket;
        InternetChecker.Inst.PingNow();
        await RestartAfterCrash(error);
    }

    /// <summary>Restarts the server after a delay. Gives up if the server has crashed too often or couldn't start at all.</summary>
    static async Task RestartAfterCrash(string error)
    {
        bool shouldGiveUp = _server?.SocketPath == null || _crashCount == RestartDelays.Length;
        if (shouldGiveUp || error != "")
            _log.Warning($"The game's own server has stopped{(shouldGiveUp ? ", and the game continues without it" : " and will be restarted")}. {error}");
        if (shouldGiveUp)
            return;
        await After.RealSeconds(RestartDelays[_crashCount++]);
        if (!IsAlive)
            await RunServer();
    }

    [AtStart]
    static void Initialize()
    {
        _server?.Dispose();
        (_server, _isStarting, _crashCount) = (null, false, 0);
        Web.SocketPaths[Host] = NoSocket;
        Loop.AddCallback(FrameStep.Quit, static () => _server?.KillIfStarting());
    }
}
