using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using Mirevale.Services.Links;

namespace Mirevale.Online.Connection;

/// <summary>Finds the server that somebody has typed or been sent. It may be the whole line that a server prints, or a link to somebody there.</summary>
static class ServerSearch
{
    /// <summary>The preference that holds the hosts that have once answered by https.</summary>
    internal const string HttpsHostsKey = "SafeServers";

    const string VariablePrefix = $"{ServerChoice.EnvironmentVariable}=";
    const int DefaultPort = 5001;

    static string[] HttpsHosts => Prefs.Text(HttpsHostsKey).Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Its address; null if none answers.</summary>
    public static async Task<string?> Find(string text)
    {
        foreach (string address in GetCandidates(text))
            if (await Web.Send(new() { Address = $"{address}/health" }) is { Status: 200, Text: "ok" })
            {
                RememberHttpsHost(new(address));
                return address;
            }
        return null;
    }

    /// <summary>The addresses that may be meant, the best first. A host that has once answered by https is asked by nothing else: somebody may stand in the way.</summary>
    public static IEnumerable<string> GetCandidates(string text)
    {
        string[] words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        string word = Array.Find(words, static word => word.StartsWith(VariablePrefix, StringComparison.Ordinal))?[VariablePrefix.Length..] ?? (words is [var only] ? only : "");
        bool hasScheme = word.Contains("://");
        if (!Uri.TryCreate(hasScheme ? word : $"http://{word}", UriKind.Absolute, out Uri? address) || !App.IsWebAddress(address.AbsoluteUri))
            yield break;
        yield return BuildAddress("https", address, address.IsDefaultPort ? -1 : address.Port);
        if (address.Scheme == "http" && !HttpsHosts.Contains(address.Host))
            yield return BuildAddress("http", address, address.IsDefaultPort && !hasScheme ? DefaultPort : address.Port);
    }

    /// <summary>Whether others between here and there could read what is said.</summary>
    public static async Task<bool> CanBeIntercepted(string address)
    {
        var server = new Uri(address);
        return server.Scheme == "http" && !await Worker.Run(() => IsInOwnNetwork(server));
    }

    static bool IsInOwnNetwork(Uri server)
    {
        try
        {
            List<UnicastIPAddressInformation> own = [.. NetworkInterface.GetAllNetworkInterfaces().SelectMany(static card => card.GetIPProperties().UnicastAddresses)];
            return Dns.GetHostAddresses(server.DnsSafeHost).All(there => own.Exists(here => IsInSameSubnet(here, there)));
        }
        catch (SocketException)
        {
            return false;
        }
    }

    /// <summary>Whether they begin with the same bits.</summary>
    static bool IsInSameSubnet(UnicastIPAddressInformation here, IPAddress there)
    {
        byte[] own = here.Address.GetAddressBytes(), other = there.GetAddressBytes();
        return own.Length == other.Length && (ToBigInteger(own) ^ ToBigInteger(other)) >> (8 * own.Length - here.PrefixLength) == 0;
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
