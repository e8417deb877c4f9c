using System.Globalization;

namespace Mirevale.Data.Saving;

/// <summary>A save file and its backup.</summary>
sealed class SaveFile(string path)
{
    bool _mustSetAside;
    string? _fileInUse;

    public string Path => path;
    public IEnumerable<string> ExistingFiles => new[] { path, $"{path}.old" }.Where(File.Exists);   // newest first

    /// <summary>Makes the next save keep the existing files under other names. The files are moved, except for <paramref name="fileInUse"/>, which is copied.</summary>
    public void SetAsideBeforeWriting(string? fileInUse) => (_mustSetAside, _fileInUse) = (true, fileInUse);

    /// <summary>Writes the file. If existing files should be kept, but can't be moved or copied, throws without changing anything.</summary>
    public Task Write(Func<byte[]> content)
    {
        if (_mustSetAside)
            SetAside();
        return Files.Write(path, content, keepOld: true);
    }

    void SetAside()
    {
        foreach (string file in ExistingFiles)
            if (file == _fileInUse)
                File.Copy(file, GetAsidePath(file), overwrite: true);
            else
                File.Move(file, GetAsidePath(file), overwrite: true);
        _mustSetAside = false;
    }

    /// <summary>Returns a path that includes the time the file was written, so the same file is never kept twice.</summary>
    static string GetAsidePath(string file) => string.Create(CultureInfo.InvariantCulture, $"{file}.{File.GetLastWriteTimeUtc(file):yyyy-MM-dd_HH-mm-ss.fff}");
}
