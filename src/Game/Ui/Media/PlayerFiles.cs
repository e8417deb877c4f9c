using Mirevale.Data.AssetRefs;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Ui.Media;

/// <summary>Saves files for the player, such as screenshots and videos, and shows a notification with their folder.</summary>
static class PlayerFiles
{
    /// <summary>Saves a file. Writes to a temporary file first, so a failure never leaves half a file behind.</summary>
    public static Task<bool> Write(string path, byte[] bytes) => SaveAndNotify(path, () => Worker.Run(() =>
    {
        string tempPath = path + ".new";
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        try
        {
            File.WriteAllBytes(tempPath, bytes);
            File.Move(tempPath, path, overwrite: true);
        }
        finally
        {
            File.Delete(tempPath);
        }
    }));

    /// <param name="write">Creates the file.</param>
    /// <returns>Whether the file was saved.</returns>
    public static async Task<bool> SaveAndNotify(string path, Func<Task> write)
    {
        string folder = Path.GetDirectoryName(path)!;
        try
        {
            await write();
            Notify("File.Saved", MAssets.Colors.TextNotificationGreen);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            EngineLog.Error($"{folder}: {e.Message}");
            Notify("File.Failed", MAssets.Colors.TextNotificationRed);
            return false;
        }

        void Notify(string key, Color color) => UINotificationManager.inst.Create(MFormat.Localize(key, RichText.Escape(folder)), color, "Default");
    }
}
