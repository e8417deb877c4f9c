using System.Collections.Concurrent;
using System.Net.NetworkInformation;

namespace Engine;

/// <summary>Sends web requests.</summary>
public static class Web
{
    /// <summary>The socket paths of programs on this machine, by host name. Requests wait until the path is known; null means nobody is listening.</summary>
    public static readonly ConcurrentDictionary<string, Task<string?>> SocketPaths = new();

    /// <summary>After the window has closed, requests may finish as long as they don't stall for longer than this or keep a new instance waiting.</summary>
    static readonly TimeSpan QuitTimeout = TimeSpan.FromSeconds(3);

    static CancellationTokenSource _quitting = new();
    static volatile bool _isReachable = true;

    static Web()
    {
        NetworkChange.NetworkAvailabilityChanged += static (_, now) => _isReachable = now.IsAvailable;
        Worker.Run(static () => _isReachable = NetworkInterface.GetIsNetworkAvailable()).Forget();
    }

    /// <summary>Whether this machine has a network connection at all. Cheap to read.</summary>
    public static bool IsReachable => _isReachable;

    /// <summary>Cancelled shortly after the window has closed, to end any remaining requests.</summary>
    internal static CancellationToken Quitting => _quitting.Token;

    /// <summary>Never throws on network errors: see <see cref="WebAnswer.Status"/>.</summary>
    public static async Task<WebAnswer> Send(WebCall call)
    {
        var exchange = new WebExchange(call);
        Task<WebAnswer> answer = Worker.Run(exchange.Run);
        if (call.Progress is not null)
        {
            for (; !answer.IsCompleted; await After.Frame)
                exchange.Report();
            exchange.Report();
        }
        return await answer;
    }

    /// <summary>Gives an upload more time after the window has closed, unless another instance is waiting.</summary>
    internal static void OnPartSent()
    {
        if (Loop.HasEnded && !SingleInstance.IsAwaited(Files.Data))
            _quitting.CancelAfter(QuitTimeout);
    }

    [AtStart]
    static void Begin()
    {
        _quitting = new();
        Loop.At(FrameStep.Quit, static () => _quitting.CancelAfter(QuitTimeout));
    }
}
