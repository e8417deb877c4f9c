using System.Security.Cryptography;

namespace Mirevale.Core.Storage;

/// <summary>Whoever has it is the guest: it goes to the backend alone, and into no log.</summary>
public static class GuestToken
{
    const string Key = "GuestToken";

    /// <summary>Made when first asked for.</summary>
    public static string Get() => Prefs.Text(Key, static () => new Guid(RandomNumberGenerator.GetBytes(16)).ToString());

    public static void Clear()
    {
        Prefs.Delete(Key);
        Prefs.Save();
    }
}
