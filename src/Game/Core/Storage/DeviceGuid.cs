namespace Mirevale.Core.Storage;

/// <summary>By which the backend knows this device. It outlives resets of the game.</summary>
public static class DeviceGuid
{
    internal const string Key = "device_guid";

    /// <summary>Made when first asked for: a desktop has no identifier of its own to give out.</summary>
    public static string GetGuid() => Prefs.Text(Key, GenerateGuid);

    public static void SetGuid(string guid)
    {
        Prefs.Set(Key, guid);
        Prefs.Save();
    }

    public static string GenerateGuid() => Guid.NewGuid().ToString();
}
