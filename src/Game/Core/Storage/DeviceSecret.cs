using System.Security.Cryptography;
using System.Text;

namespace Mirevale.Core.Storage;

/// <summary>By which a server knows where its player has signed in before, so that nobody can lock him out there. Each has another one, and no log shows it.</summary>
public static class DeviceSecret
{
    internal const string Key = "DeviceSecret";

    /// <summary>Made when first asked for. It outlives resets of the game.</summary>
    public static string Get() => Prefs.Text(Key, static () => RandomNumberGenerator.GetHexString(32));

    /// <summary>What nobody can read who hasn't the secret, and always the same for the same text.</summary>
    public static string Hash(string text) => Convert.ToHexString(HMACSHA256.HashData(Encoding.UTF8.GetBytes(Get()), Encoding.UTF8.GetBytes(text)));
}
