using Mirevale.Stick.Built.Descriptions;

namespace Mirevale.DevTools.Sticks;

/// <summary>A description file that can be reloaded while the game is running.</summary>
public sealed class DescriptionFile(string path)
{
    readonly string _file = Path.Combine(Assets.Root, path + ".json");
    DateTime _lastReadTime;

    public string Name => Path.GetFileName(path);

    /// <summary>The figure's description, or null if the file is invalid. <see cref="Error"/> then says why.</summary>
    public StickDescription? Description { get; private set; }
    public string Error { get; private set; } = "";

    /// <summary>Reloads the file if it has changed. Returns whether the file was reloaded.</summary>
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
