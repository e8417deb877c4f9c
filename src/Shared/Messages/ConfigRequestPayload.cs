namespace Tolvar.Shared;

/// <summary>Requests one of the server's configurations.</summary>
public class ConfigRequestPayload
{
    public string? key;
    public string? gameVersion;
    public string? lang;
    public string? deviceId;
}
