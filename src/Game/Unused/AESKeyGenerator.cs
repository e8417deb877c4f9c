using System.Security.Cryptography;

namespace Mirevale.Unused;

public static class AESKeyGenerator
{
    const string Characters = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789";

    public static string GenerateRandomKey(int length) => RandomNumberGenerator.GetString(Characters, length);
}
