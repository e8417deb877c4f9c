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
    public static readonly ConcurrentDictionary<string, Task<string?>> Doors = new();

    /// <summary>In seconds: so long a server may take for its last answers once the window is closed.</summary>
    const double LastPatience = 2;

    static volatile bool _isReachable = true;

    static Web()
    {
        NetworkChange.NetworkAvailabilityChanged += static (_, now) => _isReachable = now.IsAvailable;
        Worker.Run(static () => _isReachable = NetworkInterface.GetIsNetworkAvailable()).Forget();
    }

    /// <summary>Whether this machine has a network at all. Costs nothing to ask.</summary>
    public static bool IsReachable => _isReachable;

    /// <summary>Ends what is still on its way then.</summary>
    internal static CancellationToken End { get; private set; }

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

    [AtStart]
    static void Begin()
    {
        var end = new CancellationTokenSource();
        End = end.Token;
        Loop.At(FrameStep.Quit, () => end.CancelAfter(TimeSpan.FromSeconds(LastPatience)));
    }
}
