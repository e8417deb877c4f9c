using PingEndpoint = (string Name, string Address);

namespace Mirevale.Online.Connection;

/// <summary>Checks whether the current server can be reached.</summary>
public class InternetChecker : Component
{
    const float TimerPingWhenConnected = 20, TimerPingWhenDisconnected = 2, TimerInternetReachability = 0.5f, RequestTimeout = 2;   // seconds

    public static InternetChecker Inst;

    readonly EngineLogger _log = new("InteretChecker");
    readonly List<PingEndpoint> _endpoints = [];
    bool _isRunning, _hasEverBeenConnected;
    double _nextPingTime;

    public MReactiveProperty<bool> IsConnected { get; } = new(false);
    public MReactiveProperty<bool> InternetIsReachable { get; } = new(true);
    public MReactiveProperty<bool> PingIsSuccessful { get; } = new(false);

    public void Init()
    {
        Inst = this;
        if (ServerChoice.Endpoint.ServerUrl is not { } server)
            return;
        string? ping = Game.Config<InternetRemoteConfig>().PingEndpoint;
        _endpoints.Add(("MirevaleConfig", string.IsNullOrEmpty(ping) ? $"{server.TrimEnd('/')}/health" : ping));
        InternetIsReachable.OnChanged += UpdateIsConnected;
        PingIsSuccessful.OnChanged += UpdateIsConnected;
        _isRunning = true;
        AsyncLoop_InternetReachability().Forget();
        AsyncLoop_Ping().Forget();
    }

    public void Dispose() => _isRunning = false;

    /// <summary>Pings the server immediately. Call this when the server may have become reachable or unreachable.</summary>
    public void PingNow() => _nextPingTime = 0;

    void UpdateIsConnected(bool before, bool now)
    {
        bool isConnected = InternetIsReachable.Value && PingIsSuccessful.Value;
        if (isConnected == IsConnected.Value)
            return;
        if (!isConnected || _hasEverBeenConnected)
            _log.Warning(isConnected ? "The server is reachable again." : "The server is unreachable.");
        _hasEverBeenConnected = true;
        IsConnected.Value = isConnected;
    }

    /// <summary>Keeps checking the network connection, unless the player is on their own server, which doesn't need one.</summary>
    async Task AsyncLoop_InternetReachability()
    {
        for (; _isRunning; await After.RealSeconds(TimerInternetReachability))
            InternetIsReachable.Value = Web.IsReachable || ServerChoice.IsOwnServer;
    }

    async Task AsyncLoop_Ping()
    {
        while (_isRunning)
        {
            _nextPingTime = double.MaxValue;
            PingIsSuccessful.Value = await PingEndpoints();
            _nextPingTime = Math.Min(_nextPingTime, Clock.Uptime + (IsConnected.Value ? TimerPingWhenConnected : TimerPingWhenDisconnected));
            await After.True(() => Clock.Uptime >= _nextPingTime);
        }
    }

    async Task<bool> PingEndpoints()
    {
        foreach ((string name, string address) in _endpoints)
        {
            WebResponse response = await Web.Send(new() { Address = address, TimeoutSeconds = RequestTimeout, IsQuiet = true });
            _log.DebugOptimized(() => $"'{name}' ping result: {response.Status} {response.Error}");
            if (response.IsSuccess)
                return true;
        }
        return false;
    }
}
