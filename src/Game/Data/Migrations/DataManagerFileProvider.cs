using Mirevale.Core.Storage;

namespace Mirevale.Data.Migrations;

/// <summary>Gives migrations access to the files in the player's folder.</summary>
public class DataManagerFileProvider(string basePath, ILog log) : IFileProvider
{
    public string ReadFile(params string[] path)
    {
        string file = GetFullPath(path);
        if (File.Exists(file))
            return File.ReadAllText(file);
        log.Error($"File does not exist '{file}'");
        return "";
    }

    public bool DirectoryExists(params string[] path) => Directory.Exists(GetFullPath(path));

    public void DirectoryCopy(string[] source, string[] destination) => FileUtils.CopyDirectory(GetFullPath(source), GetFullPath(destination), overwrite: true);

    public IEnumerable<string> EnumerateDirectories(string[] path, bool relativeToBasePath)
    {
        IEnumerable<string> directories = Directory.EnumerateDirectories(GetFullPath(path));
        return relativeToBasePath ? directories.Select(directory => Path.GetRelativePath(basePath, directory)) : directories;
    }

    string GetFullPath(string[] path) => Path.Combine([basePath, .. path]);
}
