using System.Globalization;
using System.Text;

namespace Mirevale.Data.Saving;

/// <content>What a save file looks like: a head of tag lines, then the JSON, plain or scrambled.</content>
public partial class DataManager
{
    const int DataManagerFormatVersion = 1;

    /// <summary>Reads a whole file, however it was written. Mistakes are logged; what can't be read is empty.</summary>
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
        result.JsonString = result.WasEncrypted ? Unscramble(result.DataString, log) : result.DataString;
        return result;
    }

    static byte[] Encrypt(string json, bool scramble) => Encoding.UTF8.GetBytes(
        $"{EncryptionTags.TagsStart}\n{EncryptionTags.FormatVersion}:{DataManagerFormatVersion}\n{EncryptionTags.Encrypted}:{(scramble ? 1 : 0)}\n{EncryptionTags.TagsEnd}\n"
        + (scramble ? Convert.ToBase64String(NotAnEncryptor.Encrypt(json)) : json));

    static string Unscramble(string data, ILog log)
    {
        try
        {
            return NotAnEncryptor.Decrypt(Convert.FromBase64String(data));
        }
        catch (FormatException exception)
        {
            log.Error($"Can't unscramble the data: {exception.Message}");
            return "";
        }
    }

    static bool TryParse(string? number, out int value) => int.TryParse(number, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);
}
