namespace Mirevale.Data.Migrations;

/// <summary>Provides no files. Used for saves from other devices, which are unrelated to the files on this one.</summary>
public class DummyFileProvider : IFileProvider
{
    public string ReadFile(params string[] path) => "";

    public bool DirectoryExists(params string[] path) => false;

    public void DirectoryCopy(string[] from, string[] to)
    {
    }

    public IEnumerable<string> EnumerateDirectories(string[] path, bool relativeToBasePath) => [];
}
