using System.Security.Cryptography;

namespace Mirevale.Core.Storage;

/// <summary>Whoever has it is the guest: it goes to the backend alone, and into no log.</summary>
public static class GuestToken
{
    const string Key = "GuestToken";

    /// <summary>Made when first asked for.</summary>
    public static string Get()
    {
        if (Prefs.Text(Key) == "")
        {
            Prefs.Set(Key, new Guid(RandomNumberGenerator.GetBytes(16)).ToString());
            Prefs.Save();
        }
        return Prefs.Text(Key);
    }

    public static void Clear()
    {
        Prefs.Delete(Key);
        Prefs.Save();
    }
}
