namespace Mirevale.Data.Migrations;

/// <summary>Provides the files a migration can use. Paths are split into their parts, and relative to the same folder.</summary>
public interface IFileProvider
{
    string ReadFile(params string[] path);

    bool DirectoryExists(params string[] path);

    void DirectoryCopy(string[] from, string[] to);

    IEnumerable<string> EnumerateDirectories(string[] path, bool relativeToBasePath);
}
