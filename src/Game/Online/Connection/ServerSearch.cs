using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using Mirevale.Services.Links;

namespace Mirevale.Online.Connection;

/// <summary>Finds a server from text the player has typed or pasted: an address, a link, or the line a server prints when it starts.</summary>
static class ServerSearch
{
    /// <summary>The preference key for the servers that have ever responded via HTTPS.</summary>
    internal const string HttpsHostsKey = "SafeServers";

    const string VariablePrefix = $"{ServerChoice.EnvironmentVariable}=";
    const int DefaultPort = 5001;

    static string[] HttpsHosts => Prefs.Text(HttpsHostsKey).Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Returns the address of the server, or null if none responds.</summary>
    public static async Task<string?> FindServer(string text)
    {
        foreach (string address in GetCandidates(text))
            if (await Web.Send(new() { Address = $"{address}/health" }) is { Status: 200, Text: "ok" })
            {
                RememberHttpsHost(new(address));
                return address;
            }
        return null;
    }

    /// <summary>Returns the possible addresses, best first. Servers known to support HTTPS are never contacted without it, in case the connection is being intercepted.</summary>
    public static IEnumerable<string> GetCandidates(string text)
    {
        string[] words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        string word = Array.Find(words, static word => word.StartsWith(VariablePrefix, StringComparison.Ordinal))?[VariablePrefix.Length..] ?? (words is [var singleWord] ? singleWord : "");
        bool hasScheme = word.Contains("://");
        if (!Uri.TryCreate(hasScheme ? word : $"http://{word}", UriKind.Absolute, out Uri? address) || !App.IsWebAddress(address.AbsoluteUri))
            yield break;
        yield return BuildAddress("https", address, address.IsDefaultPort ? -1 : address.Port);
        if (address.Scheme == "http" && !HttpsHosts.Contains(address.Host))
            yield return BuildAddress("http", address, address.IsDefaultPort && !hasScheme ? DefaultPort : address.Port);
    }

    /// <summary>Returns whether others could read the traffic, i.e. whether it's unencrypted and leaves the local network.</summary>
    public static async Task<bool> CanBeIntercepted(string address)
    {
        var server = new Uri(address);
        return server.Scheme == "http" && !await Worker.Run(() => IsInLocalNetwork(server));
    }

    static bool IsInLocalNetwork(Uri server)
    {
        try
        {
            List<UnicastIPAddressInformation> local = [.. NetworkInterface.GetAllNetworkInterfaces().SelectMany(static adapter => adapter.GetIPProperties().UnicastAddresses)];
            return Dns.GetHostAddresses(server.DnsSafeHost).All(remoteAddress => local.Exists(localAddress => IsInSameSubnet(localAddress, remoteAddress)));
        }
        catch (SocketException)
        {
            return false;
        }
    }

    /// <summary>Returns whether both addresses start with the same network prefix.</summary>
    static bool IsInSameSubnet(UnicastIPAddressInformation localAddress, IPAddress remoteAddress)
    {
        byte[] local = localAddress.Address.GetAddressBytes(), remote = remoteAddress.GetAddressBytes();
        return local.Length == remote.Length && (ToBigInteger(local) ^ ToBigInteger(remote)) >> (8 * local.Length - localAddress.PrefixLength) == 0;
    }

    static BigInteger ToBigInteger(byte[] bytes) => new(bytes, isUnsigned: true, isBigEndian: true);

    static string BuildAddress(string scheme, Uri address, int port) => new UriBuilder(scheme, address.Host, port, ServerLink.PathPattern().Replace(address.AbsolutePath, "")).Uri.AbsoluteUri.TrimEnd('/');

    static void RememberHttpsHost(Uri server)
    {
        if (server.Scheme != "https" || HttpsHosts.Contains(server.Host))
            return;
        Prefs.Set(HttpsHostsKey, string.Join(' ', [.. HttpsHosts, server.Host]));
        Prefs.Save();
    }
}
