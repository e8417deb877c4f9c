namespace Tolvar.Shared;

/// <summary>Takes the reference files from a folder on the disk.</summary>
public class ReferenceLoader(string basePath) : IReferenceLoader
{
    public Task<string> LoadFile(string path) => File.ReadAllTextAsync(Path.Combine(basePath, path));
}
