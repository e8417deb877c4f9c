namespace Mirevale.Data.Migrations;

/// <summary>For a save from elsewhere, to which the files of this device don't belong.</summary>
public class DummyFileProvider : IFileProvider
{
    public string ReadFile(params string[] path) => "";

    public bool DirectoryExists(params string[] path) => false;

    public void DirectoryCopy(string[] from, string[] to)
    {
    }

    public IEnumerable<string> EnumerateDirectories(string[] path, bool relativeToBasePath) => [];
}
