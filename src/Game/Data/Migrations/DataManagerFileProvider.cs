using Mirevale.Core.Storage;

namespace Mirevale.Data.Migrations;

/// <summary>The files in the player's folder.</summary>
public class DataManagerFileProvider(string basePath, ILog log) : IFileProvider
{
    public string ReadFile(params string[] path)
    {
        string file = Whole(path);
        if (File.Exists(file))
            return File.ReadAllText(file);
        log.Error($"File does not exist '{file}'");
        return "";
    }

    public bool DirectoryExists(params string[] path) => Directory.Exists(Whole(path));

    public void DirectoryCopy(string[] from, string[] to) => FileUtils.CopyDirectory(Whole(from), Whole(to), overwrite: true);

    public IEnumerable<string> EnumerateDirectories(string[] path, bool relativeToBasePath)
    {
        IEnumerable<string> directories = Directory.EnumerateDirectories(Whole(path));
        return relativeToBasePath ? directories.Select(directory => Path.GetRelativePath(basePath, directory)) : directories;
    }

    string Whole(string[] path) => Path.Combine([basePath, .. path]);
}
