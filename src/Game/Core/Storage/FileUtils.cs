namespace Mirevale.Core.Storage;

public static class FileUtils
{
    public static void MakeSureDirectoryExists(string path) => Directory.CreateDirectory(path);

    public static void MakeSureDirectoryForFileExists(string filePath)
    {
        if (string.IsNullOrEmpty(filePath))
            throw new ArgumentException("File path is null or empty", nameof(filePath));
        if (Path.GetDirectoryName(filePath) is { Length: > 0 } directory)
            MakeSureDirectoryExists(directory);
    }

    /// <summary>Copies a folder and everything in it. Throws if a file already exists, unless <paramref name="overwrite"/> is set.</summary>
    public static void CopyDirectory(string sourceDir, string destinationDir, bool overwrite)
    {
        if (!Directory.Exists(sourceDir))
        {
            EngineLog.Error($"Source directory does not exist: {sourceDir}");
            return;
        }
        MakeSureDirectoryExists(destinationDir);
        foreach (string file in Directory.GetFiles(sourceDir))
            File.Copy(file, Path.Combine(destinationDir, Path.GetFileName(file)), overwrite);
        foreach (string directory in Directory.GetDirectories(sourceDir))
            CopyDirectory(directory, Path.Combine(destinationDir, Path.GetFileName(directory)), overwrite);
    }
}
