using System.Security.Cryptography;
using System.Text;

namespace Mirevale.Core.Storage;

/// <summary>Proves to the server that the player has signed in on this device before. Strangers who request sign-in codes for the player's address then can't lock the player out. Never log this.</summary>
public static class DeviceSecret
{
    internal const string Key = "DeviceSecret";

    /// <summary>Returns the secret, which is generated on first use and kept when the game is reset.</summary>
    public static string Get() => Prefs.Text(Key, static () => RandomNumberGenerator.GetHexString(32));

    /// <summary>Returns a hash that is always the same for the same text, but can't be reproduced without the secret.</summary>
    public static string Hash(string text) => Convert.ToHexString(HMACSHA256.HashData(Encoding.UTF8.GetBytes(Get()), Encoding.UTF8.GetBytes(text)));
}
