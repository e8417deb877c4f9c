using Newtonsoft.Json;

namespace Mirevale.Server.House;

/// <summary>Who sends the server's letters. Without a host each of them is shown in the server's window.</summary>
[JsonObject(ItemRequired = Required.DisallowNull)]
public sealed class MailSettings
{
    public string Host = "";
    public int Port = 587;
    public string User = "";
    public string Password = "";
    public string From = "";
}
