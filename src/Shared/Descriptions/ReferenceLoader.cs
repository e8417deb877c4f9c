namespace Tolvar.Shared;

/// <summary>Loads the reference files from a folder on disk.</summary>
public class ReferenceLoader(string basePath) : IReferenceLoader
{
    public Task<string> LoadFile(string path) => File.ReadAllTextAsync(Path.Combine(basePath, path));
}
