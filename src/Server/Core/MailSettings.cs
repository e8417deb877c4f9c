using Newtonsoft.Json;

namespace Mirevale.Server.Core;

/// <summary>The mail server that sends sign-in codes. If <see cref="Host"/> is empty, codes are printed to the console instead.</summary>
[JsonObject(ItemRequired = Required.DisallowNull)]
public sealed class MailSettings
{
    public string Host = "";
    public int Port = 587;
    public string User = "";
    public string Password = "";
    public string From = "";
}
