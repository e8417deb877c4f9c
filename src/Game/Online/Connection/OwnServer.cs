using System.ComponentModel;

namespace Mirevale.Online.Connection;

/// <summary>The player's own server, which only this game can reach.</summary>
public static class OwnServer
{
    const string Host = "own.invalid";

    public const string Address = $"http://{Host}";

    /// <summary>Seconds before it is started anew, after each crash. Then it is left alone until the next menu.</summary>
    static readonly double[] RestartDelays = [1, 5, 25];

    static readonly EngineLogger _log = new("OwnServer");
    static readonly Task<string?> Closed = Task.FromResult<string?>(null);

    static ServerProcess? _server;
    static bool _isStarting;
    static int _crashes;

    static bool IsAlive => _isStarting || _server is { HasEnded: false };

    public static void StartIfNeeded()
    {
        if (IsAlive)
            return;
        _crashes = 0;
        Run().Forget();
    }

    /// <summary>Calls that come while it starts wait for it.</summary>
    static async Task Run()
    {
        var socketPath = new TaskCompletionSource<string?>(TaskCreationOptions.RunContinuationsAsynchronously);
        (_server, _isStarting) = (null, true);
        Web.SocketPaths[Host] = socketPath.Task;
        InternetChecker.Inst.Recheck();
        string error;
        try
        {
            await Worker.Run(() => socketPath.SetResult((_server = new()).WaitForSocket()));
            _isStarting = false;
            InternetChecker.Inst.Recheck();
            error = await _server!.WaitForExit();
        }
        catch (Win32Exception e)
        {
            socketPath.TrySetResult(null);
            (_isStarting, error) = (false, e.Message);
        }
        Web.SocketPaths[Host] = Closed;
        InternetChecker.Inst.Recheck();
        await RestartAfterCrash(error);
    }

    /// <summary>One that has never listened wouldn't do better the next time.</summary>
    static async Task RestartAfterCrash(string error)
    {
        bool shouldGiveUp = _server?.SocketPath == null || _crashes == RestartDelays.Length;
        if (shouldGiveUp || error != "")
            _log.Warning($"Your own server has ended{(shouldGiveUp ? ", and the game goes on without it" : "")}. {error}");
        if (shouldGiveUp)
            return;
        await After.RealSeconds(RestartDelays[_crashes++]);
        if (!IsAlive)
            await Run();
    }

    [AtStart]
    static void Initialize()
    {
        _server?.Dispose();
        (_server, _isStarting, _crashes) = (null, false, 0);
        Web.SocketPaths[Host] = Closed;
        Loop.At(FrameStep.Quit, static () => _server?.KillIfStarting());
    }
}
