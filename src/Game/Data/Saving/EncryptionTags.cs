namespace Mirevale.Data.Saving;

/// <summary>The tags in the header of a save file.</summary>
public static class EncryptionTags
{
    public const string TagsStart = "TAGS_START";
    public const string TagsEnd = "TAGS_END";
    public const string FormatVersion = "FORMAT_VERSION";
    public const string Encrypted = "ENCRYPTED";
    public const string Checksum = "CHECKSUM";   // covers everything after the header; remove this line to edit a save by hand
}
