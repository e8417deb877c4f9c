using System.Text;
using Newtonsoft.Json;

namespace Mirevale.Server.House;

/// <summary>What a host can set, in a file that is written with all defaults at the first start.</summary>
public sealed class Settings
{
    /// <summary>Under which games reach the server, if that differs from where it listens. Empty for the address by which they call.</summary>
    public string PublicUrl = "";

    public MailSettings Mail = new();

    /// <summary>With which whatever the server hands out to this caller begins.</summary>
    public string AddressFor(HttpRequest call) => PublicUrl != "" ? PublicUrl.TrimEnd('/') : $"{call.Scheme}://{call.Host}";

    public static Settings Read(string path)
    {
        if (!File.Exists(path))
            ServerFolder.Write(path, Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(new Settings(), Formatting.Indented)));
        try
        {
            return JsonConvert.DeserializeObject<Settings>(File.ReadAllText(path)) ?? new();
        }
        catch (JsonException e)
        {
            throw new CannotServe($"{path} can't be read: {e.Message}");
        }
    }
}
