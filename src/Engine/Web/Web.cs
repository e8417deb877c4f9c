using System.Collections.Concurrent;
using System.Net.NetworkInformation;

namespace Engine;

/// <summary>Calls over the network.</summary>
public static class Web
{
    /// <summary>
    /// Programs on this machine that listen at a file instead of a port, by the host name that stands for them. A call waits until the file is known;
    /// null says at once that nobody is there.
    /// </summary>
    public static readonly ConcurrentDictionary<string, Task<string?>> SocketPaths = new();

    /// <summary>Once the window is closed, what is sent may still arrive, but not stand still for so long, nor keep anybody waiting who starts the program again.</summary>
    static readonly TimeSpan QuitTimeout = TimeSpan.FromSeconds(3);

    static CancellationTokenSource _quitting = new();
    static volatile bool _isReachable = true;

    static Web()
    {
        NetworkChange.NetworkAvailabilityChanged += static (_, now) => _isReachable = now.IsAvailable;
        Worker.Run(static () => _isReachable = NetworkInterface.GetIsNetworkAvailable()).Forget();
    }

    /// <summary>Whether this machine has a network at all. Costs nothing to ask.</summary>
    public static bool IsReachable => _isReachable;

    /// <summary>Comes a while after the window was closed, and ends what is still on its way.</summary>
    internal static CancellationToken Quitting => _quitting.Token;

    /// <summary>Throws nothing for what the network does: the answer tells.</summary>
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

    /// <summary>Another part is on its way to a server.</summary>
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
