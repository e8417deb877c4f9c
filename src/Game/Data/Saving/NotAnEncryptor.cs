using System.Security.Cryptography;
using System.Text;

namespace Mirevale.Data.Saving;

/// <summary>Scrambles saves to make them harder to read and edit. This doesn't make them secure.</summary>
public static class NotAnEncryptor
{
    static readonly byte[] Table = [.. SHA512.HashData("Mirevale/0"u8), .. SHA512.HashData("Mirevale/1"u8)];   // never change this, or existing saves become unreadable

    public static byte[] Encrypt(string data) => XorEncrypt(Encoding.UTF8.GetBytes(data));

    public static string Decrypt(byte[] encryptedBytes) => Encoding.UTF8.GetString(XorEncrypt(encryptedBytes));

    /// <summary>Scrambles data, or restores data that is already scrambled.</summary>
    public static byte[] XorEncrypt(byte[] data)
    {
        var result = new byte[data.Length];
        for (int i = 0; i < data.Length; i++)
            result[i] = (byte)(data[i] ^ Table[i % Table.Length]);
        return result;
    }
}
