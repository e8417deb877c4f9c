namespace Mirevale.Data.Saving;

public class DecryptSaveFileResult
{
    public readonly Dictionary<string, string> Tags = [];   // from the file's header
    public string JsonString = "";   // unscrambled; empty if it can't be read
    public string DataString = "";   // everything after the header, as stored in the file
    public bool WasEncrypted;
    public bool? IsIntact;   // whether the checksum is correct; null if there is none
}
