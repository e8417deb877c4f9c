namespace Mirevale.Data.Migrations;

/// <summary>Provides no files. For saves from other devices, which have nothing to do with the files on this one.</summary>
public class DummyFileProvider : IFileProvider
{
    public string ReadFile(params string[] path) => "";

    public bool DirectoryExists(params string[] path) => false;

    public void DirectoryCopy(string[] from, string[] to)
    {
    }

    public IEnumerable<string> EnumerateDirectories(string[] path, bool relativeToBasePath) => [];
}
