using System.Collections.Concurrent;
using System.Net.NetworkInformation;

namespace Engine;

/// <summary>Sends web requests.</summary>
public static class Web
{
    /// <summary>The socket paths of programs on this machine, by host name. Requests wait until the path is known; null means nobody is listening.</summary>
    public static readonly ConcurrentDictionary<string, Task<string?>> SocketPaths = new();

    /// <summary>
    /// How long requests can continue after the window has closed. The time starts over whenever part of an upload has been sent, unless a new instance is
    /// waiting.
    /// </summary>
    static readonly TimeSpan QuitTimeout = TimeSpan.FromSeconds(3);

    static CancellationTokenSource _quitting = new();
    static volatile bool _isReachable = true;

    static Web()
    {
        NetworkChange.NetworkAvailabilityChanged += static (_, e) => _isReachable = e.IsAvailable;
        Worker.Run(static () => _isReachable = NetworkInterface.GetIsNetworkAvailable()).Forget();
    }

    /// <summary>Whether this machine has a network connection at all. Cheap to read.</summary>
    public static bool IsReachable => _isReachable;

    /// <summary>Cancelled shortly after the window has closed, to end any remaining requests.</summary>
    internal static CancellationToken Quitting => _quitting.Token;

    /// <summary>Sends a request and returns the response. Doesn't throw on network errors: see <see cref="WebResponse.Status"/>.</summary>
    public static async Task<WebResponse> Send(WebRequest request)
    {
        var exchange = new WebExchange(request);
        Task<WebResponse> response = Worker.Run(exchange.Run);
        if (request.Progress is not null)
        {
            for (; !response.IsCompleted; await After.Frame)
                exchange.Report();
            exchange.Report();
        }
        return await response;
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
        Loop.AddCallback(FrameStep.Quit, static () => _quitting.CancelAfter(QuitTimeout));
    }
}
