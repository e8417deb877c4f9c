using Mirevale.Stick.Built.Descriptions;

namespace Mirevale.DevTools.Sticks;

/// <summary>A description as its file is now, not as it was when the game began.</summary>
public sealed class DescriptionFile(string path)
{
    readonly string _file = Path.Combine(Assets.Root, path + ".json");
    DateTime _lastReadTime;

    public string Name => Path.GetFileName(path);

    /// <summary>None where there is a mistake, which is then told.</summary>
    public StickDescription? Description { get; private set; }
    public string Error { get; private set; } = "";

    /// <summary>Gives whether there was anything new in it.</summary>
    public bool Refresh()
    {
        DateTime lastWriteTime = File.GetLastWriteTimeUtc(_file);
        if (lastWriteTime <= _lastReadTime)
            return false;
        _lastReadTime = lastWriteTime;
        Description = StickDescription.Read(new(path, File.ReadAllText(_file)), out string error);
        Error = error;
        if (error != "")
            EngineLog.Error(error);
        return true;
    }
}
