using System.Security.Cryptography;

namespace Mirevale.Core.Storage;

/// <summary>Lets a guest sign in again. Only send this to the server, and never log it.</summary>
public static class GuestToken
{
    const string Key = "GuestToken";

    /// <summary>Returns the token, which is generated on first use.</summary>
    public static string Get() => Prefs.Text(Key, static () => new Guid(RandomNumberGenerator.GetBytes(16)).ToString());

    public static void Clear()
    {
        Prefs.Delete(Key);
        Prefs.Save();
    }
}
