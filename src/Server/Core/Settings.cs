using System.Text;
using MimeKit;
using Newtonsoft.Json;

namespace Mirevale.Server.Core;

/// <summary>The host's settings, read from a file that is created with the defaults on the first start.</summary>
[JsonObject(ItemRequired = Required.DisallowNull)]
public sealed class Settings
{
    /// <summary>The server's public URL, which also names the server in sign-in emails. Only needed if games can't reach the server at the address it listens on. If empty, links use the address each game called.</summary>
    public string PublicUrl = "";

    public MailSettings Mail = new();

    /// <summary>An error message for the first invalid setting, or null. Checked at startup, because otherwise the error would only surface when a player calls.</summary>
    string? Error =>
        PublicUrl != "" && !(Uri.TryCreate(PublicUrl, UriKind.Absolute, out Uri? url) && url.Scheme is "http" or "https") ? "PublicUrl must be a URL such as https://example.org"
        : Mail.Host == "" ? null
        : Mail.Port is < 1 or > ushort.MaxValue ? "Mail.Port must be a number from 1 to 65535"
        : !MailboxAddress.TryParse(Mail.From, out _) ? "Mail.From must be an email address such as game@example.org"
        : null;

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
