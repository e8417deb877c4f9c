namespace Mirevale.Data.Migrations;

/// <summary>Gives migrations access to files. Paths are split into their parts and relative to a common folder.</summary>
public interface IFileProvider
{
    string ReadFile(params string[] path);

    bool DirectoryExists(params string[] path);

    void DirectoryCopy(string[] from, string[] to);

    IEnumerable<string> EnumerateDirectories(string[] path, bool relativeToBasePath);
}
