using System.ComponentModel;

namespace Mirevale.Online.Reach;

/// <summary>The player's own server, which only this game can reach.</summary>
public static class OwnServer
{
    const string Host = "own.invalid";

    public const string Address = $"http://{Host}";

    /// <summary>Seconds before it is started anew, after each crash. Then it is left alone until the next menu.</summary>
    static readonly double[] Pauses = [1, 5, 25];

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
        Live().Forget();
    }

    /// <summary>Calls that come while it starts wait for it.</summary>
    static async Task Live()
    {
        var door = new TaskCompletionSource<string?>(TaskCreationOptions.RunContinuationsAsynchronously);
        (_server, _isStarting) = (null, true);
        Web.SocketPaths[Host] = door.Task;
        InternetChecker.Inst.Recheck();
        string complaint;
        try
        {
            await Worker.Run(() => door.SetResult((_server = new()).Listen()));
            _isStarting = false;
            InternetChecker.Inst.Recheck();
            complaint = await _server!.End();
        }
        catch (Win32Exception e)
        {
            door.TrySetResult(null);
            (_isStarting, complaint) = (false, e.Message);
        }
        Web.SocketPaths[Host] = Closed;
        InternetChecker.Inst.Recheck();
        await StartAnew(complaint);
    }

    /// <summary>One that has never listened wouldn't do better the next time.</summary>
    static async Task StartAnew(string complaint)
    {
        bool givesUp = _server?.Door == null || _crashes == Pauses.Length;
        if (givesUp || complaint != "")
            _log.Warning($"Your own server has ended{(givesUp ? ", and the game goes on without it" : "")}. {complaint}");
        if (givesUp)
            return;
        await After.RealSeconds(Pauses[_crashes++]);
        if (!IsAlive)
            await Live();
    }

    [AtStart]
    static void Begin()
    {
        _server?.Dispose();
        (_server, _isStarting, _crashes) = (null, false, 0);
        Web.SocketPaths[Host] = Closed;
        Loop.At(FrameStep.Quit, static () => _server?.GiveUp());
    }
}
