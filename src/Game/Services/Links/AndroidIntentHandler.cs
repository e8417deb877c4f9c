using Mirevale.Maps.Storage;

namespace Mirevale.Services.Links;

/// <summary>Imports map packages, e.g. those the player drops on the window or opens with the game. On phones, players can also share packages with the game.</summary>
public class AndroidIntentHandler : Component
{
    static readonly EngineLogger _log = new("AndroidIntentHandler");

    Task _readTask = Task.CompletedTask;

    /// <summary>Imports opened packages one at a time.</summary>
    public void Tick()
    {
        if (_readTask.IsCompleted && MapManager.MapsToImport.Count == 0 && App.OpenRequests.Exists(IsPackage))
            (_readTask = EnqueueOpenedPackage()).Forget();
    }

    /// <summary>Returns the first map package the player has opened, or null if there is none. Ignores other files and links.</summary>
    public static async Task<MapImportRequest?> TakeNextPackage()
    {
        if (App.OpenRequests.Find(IsPackage) is not { } path)
            return null;
        App.OpenRequests.Remove(path);
        OnFilePathReceived(path);
        return new() { Data = await ReadPackage(path) };
    }

    public static void OnFilePathReceived(string path) => _log.Info($"OnFilePathReceived: {path}");

    /// <summary>Imports a package received on a phone, which passes the file's contents as Base64.</summary>
    public static void OnFileDataReceived(string base64Data)
    {
        byte[] data = Convert.FromBase64String(base64Data);
        _log.Info($"OnFileDataReceived: (size {data.Length})");
        MapManager.MapsToImport.Enqueue(new() { Data = data });
    }

    static bool IsPackage(string path) => path.EndsWith(".zip", StringComparison.OrdinalIgnoreCase);

    static async Task EnqueueOpenedPackage() => MapManager.MapsToImport.Enqueue((await TakeNextPackage())!);

    /// <summary>Reads a package. Returns null if the file can't be read or is too large for a map.</summary>
    static async Task<byte[]?> ReadPackage(string path)
    {
        try
        {
            return await Worker.Run(() => new FileInfo(path).Length <= MapPackage.MaxBytes ? File.ReadAllBytes(path) : null);
        }
        catch (Exception e)
        {
            _log.Info($"'{path}' can't be read: {e.Message}");
            return null;
        }
    }
}
