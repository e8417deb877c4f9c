namespace Mirevale.Data.Saving;

public class DecryptSaveFileResult
{
    /// <summary>What the head of the file says.</summary>
    public readonly Dictionary<string, string> Tags = [];

    /// <summary>Empty if there is none, or none that could be unscrambled.</summary>
    public string JsonString = "";

    /// <summary>All that follows the head, as it stood in the file.</summary>
    public string DataString = "";

    public bool WasEncrypted;

    /// <summary>Whether the data is as the game wrote it. Null without a checksum.</summary>
    public bool? IsIntact;
}
