namespace Mirevale.Data.Migrations;

/// <summary>Provides no files. Used for saves from other devices, because the files on this device don't belong to them.</summary>
public class DummyFileProvider : IFileProvider
{
    public string ReadFile(params string[] path) => "";

    public bool DirectoryExists(params string[] path) => false;

    public void DirectoryCopy(string[] source, string[] destination)
    {
    }

    public IEnumerable<string> EnumerateDirectories(string[] path, bool relativeToBasePath) => [];
}
