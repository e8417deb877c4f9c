namespace Tolvar.Shared;

/// <summary>Asks for one of the server's configurations.</summary>
public class ConfigRequestPayload
{
    public string? key;
    public string? gameVersion;
    public string? lang;
    public string? deviceId;
}
