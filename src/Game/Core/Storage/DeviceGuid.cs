namespace Mirevale.Core.Storage;

/// <summary>The ID the server uses to recognise this device. It survives game resets.</summary>
public static class DeviceGuid
{
    internal const string Key = "device_guid";

    /// <summary>Returns the device's ID, which is generated on first use because desktops don't provide one.</summary>
    public static string GetGuid() => Prefs.Text(Key, GenerateGuid);

    public static void SetGuid(string guid)
    {
        Prefs.Set(Key, guid);
        Prefs.Save();
    }

    public static string GenerateGuid() => Guid.NewGuid().ToString();
}
