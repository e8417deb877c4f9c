namespace Mirevale.Data.Records;

/// <summary>A record that stands on its own in a save file and is brought up to date by its version.</summary>
public interface ISaveData
{
    const string VersionKey = "Version";

    /// <summary>First in the file.</summary>
    const int VersionPropertyOrder = -100;

    int Version { get; }
}
