using System.Text;
using MimeKit;
using Newtonsoft.Json;

namespace Mirevale.Server.House;

/// <summary>What a host can set, in a file that is written with all defaults at the first start.</summary>
[JsonObject(ItemRequired = Required.DisallowNull)]
public sealed class Settings
{
    /// <summary>Under which games reach the server, if that differs from where it listens. Empty for the address by which they call.</summary>
    public string PublicUrl = "";

    public MailSettings Mail = new();

    /// <summary>What the server would only stumble over when a player calls.</summary>
    string? Error =>
        PublicUrl != "" && !(Uri.TryCreate(PublicUrl, UriKind.Absolute, out Uri? url) && url.Scheme is "http" or "https") ? "PublicUrl is no address like https://example.org"
        : Mail.Host == "" ? null
        : Mail.Port is < 1 or > ushort.MaxValue ? "Mail.Port is no number from 1 to 65535"
        : !MailboxAddress.TryParse(Mail.From, out _) ? "Mail.From is no address like game@example.org"
        : null;

    /// <summary>With which whatever the server hands out to this caller begins.</summary>
    public string GetBaseUrl(HttpRequest request) => PublicUrl != "" ? PublicUrl.TrimEnd('/') : $"{request.Scheme}://{request.Host}";

    public static Settings Read(string path)
    {
        if (!File.Exists(path))
            ServerFolder.Write(path, Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(new Settings(), Formatting.Indented)));
        try
        {
            Settings settings = JsonConvert.DeserializeObject<Settings>(File.ReadAllText(path)) ?? new();
            return settings.Error is { } error ? throw new HostException($"{path} can't be used: {error}.") : settings;
        }
        catch (JsonException e)
        {
            throw new HostException($"{path} can't be read: {e.Message.ReplaceLineEndings(" ")}");
        }
    }
}
