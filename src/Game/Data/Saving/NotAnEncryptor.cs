using System.Security.Cryptography;
using System.Text;

namespace Mirevale.Data.Saving;

/// <summary>Keeps curious eyes from the numbers in a save file. It keeps no secret.</summary>
public static class NotAnEncryptor
{
    /// <summary>Another table would leave the files of all players unreadable.</summary>
    static readonly byte[] Table = [.. SHA512.HashData("Mirevale/0"u8), .. SHA512.HashData("Mirevale/1"u8)];

    public static byte[] Encrypt(string data) => XorEncrypt(Encoding.UTF8.GetBytes(data));

    public static string Decrypt(byte[] encryptedBytes) => Encoding.UTF8.GetString(XorEncrypt(encryptedBytes));

    /// <summary>Its own inverse.</summary>
    public static byte[] XorEncrypt(byte[] data)
    {
        var result = new byte[data.Length];
        for (int i = 0; i < data.Length; i++)
            result[i] = (byte)(data[i] ^ Table[i % Table.Length]);
        return result;
    }
}
