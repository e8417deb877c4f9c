namespace Mirevale.Data.Migrations;

/// <summary>Provides no files. Used for saves from other devices, because this device's files belong to a different save.</summary>
public class DummyFileProvider : IFileProvider
{
    public string ReadFile(params string[] path) => "";

    public bool DirectoryExists(params string[] path) => false;

    public void DirectoryCopy(string[] source, string[] destination)
    {
    }

    public IEnumerable<string> EnumerateDirectories(string[] path, bool relativeToBasePath) => [];
}
