using System.Security.Cryptography;

namespace Mirevale.Core.Storage;

/// <summary>By which a server knows where its player has signed in before, so that nobody can lock him out there. Each has another one, and no log shows it.</summary>
public static class DeviceSecret
{
    internal const string Key = "DeviceSecret";

    /// <summary>Made when first asked for. It outlives resets of the game.</summary>
    public static string Get() => Prefs.Text(Key, static () => RandomNumberGenerator.GetHexString(32));
}
