namespace Tolvar.Shared;

/// <summary>Knows where the reference files lie.</summary>
public interface IReferenceLoader
{
    /// <summary>Gives the text of a file below its folder.</summary>
    Task<string> LoadFile(string path);

    Task<string> LoadReference(ReferencesFile entry) => entry.LoadType == ReferencesFile.LoadStrategy.File
        ? LoadFile(entry.Path)
        : throw new NotImplementedException("This LoadStrategy is not implemented!");
}
