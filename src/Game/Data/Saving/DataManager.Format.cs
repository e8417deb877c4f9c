using System.Globalization;
using System.Text;

namespace Mirevale.Data.Saving;

/// <summary>Reads and writes the format of save files: a header, followed by JSON, which may be scrambled.</summary>
public partial class DataManager
{
    const int DataManagerFormatVersion = 1;

    /// <summary>Reads a save file, scrambled or not. Logs errors and skips whatever it can't read.</summary>
    public static DecryptSaveFileResult Decrypt(string text, ILog log)
    {
        var result = new DecryptSaveFileResult();
        using var reader = new StringReader(text);
        while (reader.ReadLine() is { } line)
        {
            if (line == EncryptionTags.TagsEnd)
            {
                result.DataString = reader.ReadToEnd();
                break;
            }
            if (line != EncryptionTags.TagsStart && !(line.Split(':') is [var key, var value, ..] && result.Tags.TryAdd(key, value)))
                log.Error($"Can't parse TAG line '{line}'");
        }

        if (result.Tags.TryGetValue(EncryptionTags.FormatVersion, out string? version) && !TryParse(version, out _))
            log.Error($"Can't parse format version from tag value '{version}'");
        result.WasEncrypted = TryParse(result.Tags.GetValueOrDefault(EncryptionTags.Encrypted), out int flag) && flag == 1;
        if (result.Tags.TryGetValue(EncryptionTags.Checksum, out string? checksum))
            result.IsIntact = checksum == Checksum(result.DataString);
        result.JsonString = result.WasEncrypted ? Unscramble(result.DataString, log) : result.DataString;
        return result;
    }

    static byte[] Encrypt(string json, bool scramble)
    {
        string data = scramble ? Convert.ToBase64String(NotAnEncryptor.Encrypt(json)) : json;
        return Encoding.UTF8.GetBytes(string.Join('\n',
            EncryptionTags.TagsStart,
            $"{EncryptionTags.FormatVersion}:{DataManagerFormatVersion}",
            $"{EncryptionTags.Encrypted}:{(scramble ? 1 : 0)}",
            $"{EncryptionTags.Checksum}:{Checksum(data)}",
            EncryptionTags.TagsEnd,
            data));
    }

    static string Checksum(string data) => $"{CRC32.ComputeChecksum(Encoding.UTF8.GetBytes(data)):X8}";

    static string Unscramble(string data, ILog log)
    {
        try
        {
            return NotAnEncryptor.Decrypt(Convert.FromBase64String(data));
        }
        catch (FormatException exception)
        {
            log.Error($"Can't decode the save: {exception.Message}");
            return "";
        }
    }

    static bool TryParse(string? number, out int value) => int.TryParse(number, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);
}
