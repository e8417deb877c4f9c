using Mirevale.Online.Connection;

namespace Mirevale.DevTools.Features;

/// <summary>Tests a server call the game itself never makes.</summary>
public abstract class ServerTest : FeatureTest
{
    /// <summary>A path on the selected server, or the full URL of another one.</summary>
    public string Address = "";

    protected string Url => App.IsWebAddress(Address) ? Address
        : ServerChoice.Endpoint.ServerUrl is { } server ? $"{server.TrimEnd('/')}/{Address}"
        : throw new InvalidOperationException("There is no server.");
}
