namespace Tolvar.Shared;

/// <summary>Loads the files that contain the lists shared by the game and the server.</summary>
public interface IReferenceLoader
{
    /// <summary>Returns a file's text. <paramref name="path"/> is relative to the folder that contains the shared lists.</summary>
    Task<string> LoadFile(string path);

    Task<string> LoadReference(ReferencesFile entry) => entry.LoadType == ReferencesFile.LoadStrategy.File
        ? LoadFile(entry.Path)
        : throw new NotImplementedException("This LoadStrategy is not implemented!");
}
