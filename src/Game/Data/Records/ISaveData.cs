namespace Mirevale.Data.Records;

/// <summary>A part of a save with its own version, so it can be updated independently of the others.</summary>
public interface ISaveData
{
    const string VersionKey = "Version";
    const int VersionPropertyOrder = -100;   // puts the version first in the file

    int Version { get; }
}
