namespace Mirevale.Data.Migrations;

/// <summary>Gives migrations access to files. Paths are arrays of folder and file names, relative to a common folder.</summary>
public interface IFileProvider
{
    string ReadFile(params string[] path);

    bool DirectoryExists(params string[] path);

    void DirectoryCopy(string[] source, string[] destination);

    IEnumerable<string> EnumerateDirectories(string[] path, bool relativeToBasePath);
}
