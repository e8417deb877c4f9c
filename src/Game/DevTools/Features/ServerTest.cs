using Mirevale.Online.Connection;

namespace Mirevale.DevTools.Features;

/// <summary>Tries a call that the game itself never makes.</summary>
public abstract class ServerTest : FeatureTest
{
    /// <summary>On the chosen server, or a whole one of another.</summary>
    public string Address = "";

    protected string Url => App.IsWebAddress(Address) ? Address
        : ServerChoice.Endpoint.ServerUrl is { } server ? $"{server.TrimEnd('/')}/{Address}"
        : throw new InvalidOperationException("There is no server.");
}
