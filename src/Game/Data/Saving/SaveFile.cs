using System.Globalization;

namespace Mirevale.Data.Saving;

/// <summary>A container's file and its back-up.</summary>
sealed class SaveFile(string path)
{
    bool _mustSetAside;
    string? _inUse;

    public string Path => path;

    /// <summary>The newer one first.</summary>
    public IEnumerable<string> Existing => new[] { path, $"{path}.old" }.Where(File.Exists);

    /// <summary>Keeps both as they are now, under other names. Only the one that the game goes on with also stays in its place.</summary>
    public void SetAsideBeforeWriting(string? inUse) => (_mustSetAside, _inUse) = (true, inUse);

    /// <summary>Fails, and writes nothing, for as long as something can't be set aside.</summary>
    public Task Write(Func<byte[]> content)
    {
        if (_mustSetAside)
            SetAside();
        return Files.Write(path, content, keepOld: true);
    }

    void SetAside()
    {
        foreach (string file in Existing)
            if (file == _inUse)
                File.Copy(file, AsidePath(file), overwrite: true);
            else
                File.Move(file, AsidePath(file), overwrite: true);
        _mustSetAside = false;
    }

    /// <summary>Says when the file was written, so the same one is never kept twice.</summary>
    static string AsidePath(string file) => string.Create(CultureInfo.InvariantCulture, $"{file}.{File.GetLastWriteTimeUtc(file):yyyy-MM-dd_HH-mm-ss.fff}");
}
