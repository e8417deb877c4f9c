namespace Mirevale.Data.Saving;

/// <summary>The words in the head of a save file.</summary>
public static class EncryptionTags
{
    public const string TagsStart = "TAGS_START";
    public const string TagsEnd = "TAGS_END";
    public const string FormatVersion = "FORMAT_VERSION";
    public const string Encrypted = "ENCRYPTED";

    /// <summary>Of all that follows the head. Whoever changes that by hand takes this line out.</summary>
    public const string Checksum = "CHECKSUM";
}
