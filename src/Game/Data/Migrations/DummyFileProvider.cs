namespace Mirevale.Data.Migrations;

/// <summary>Provides no files. Used for all saves except the current one, because the files in the player's folder belong to that.</summary>
public class DummyFileProvider : IFileProvider
{
    public string ReadFile(params string[] path) => "";

    public bool DirectoryExists(params string[] path) => false;

    public void DirectoryCopy(string[] source, string[] destination)
    {
    }

    public IEnumerable<string> EnumerateDirectories(string[] path, bool relativeToBasePath) => [];
}
