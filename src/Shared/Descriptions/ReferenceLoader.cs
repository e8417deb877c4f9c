namespace Tolvar.Shared;

/// <summary>Loads the files with the shared lists from a folder on disk.</summary>
public class ReferenceLoader(string basePath) : IReferenceLoader
{
    public Task<string> LoadFile(string path) => File.ReadAllTextAsync(Path.Combine(basePath, path));
}
