using Newtonsoft.Json;

namespace Mirevale.Server.Core;

/// <summary>The mail server for sign-in codes. Without a host, codes are printed to the console instead.</summary>
[JsonObject(ItemRequired = Required.DisallowNull)]
public sealed class MailSettings
{
    public string Host = "";
    public int Port = 587;
    public string User = "";
    public string Password = "";
    public string From = "";
}
