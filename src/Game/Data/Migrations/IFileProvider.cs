namespace Mirevale.Data.Migrations;

/// <summary>The files that a migration may use. A path is its parts, below one folder.</summary>
public interface IFileProvider
{
    string ReadFile(params string[] path);

    bool DirectoryExists(params string[] path);

    void DirectoryCopy(string[] from, string[] to);

    IEnumerable<string> EnumerateDirectories(string[] path, bool relativeToBasePath);
}
