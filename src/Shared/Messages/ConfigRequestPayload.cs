namespace Tolvar.Shared;

public class ConfigRequestPayload
{
    public string? key;
    public string? gameVersion;
    public string? lang;
    public string? deviceId;
}
