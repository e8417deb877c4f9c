namespace Tolvar.Shared;

/// <summary>Loads the reference files.</summary>
public interface IReferenceLoader
{
    /// <summary>Returns a file's text. The path is relative to the folder of reference files.</summary>
    Task<string> LoadFile(string path);

    Task<string> LoadReference(ReferencesFile entry) => entry.LoadType == ReferencesFile.LoadStrategy.File
        ? LoadFile(entry.Path)
        : throw new NotImplementedException("This LoadStrategy is not implemented!");
}
