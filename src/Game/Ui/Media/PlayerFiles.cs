using Mirevale.Data.Look;
using Mirevale.Ui.Screens.Notices;

namespace Mirevale.Ui.Media;

/// <summary>Pictures and videos that are made for the player, who is told where they lie.</summary>
static class PlayerFiles
{
    /// <summary>Wherever he wants to have it. Under its name there is never half of it.</summary>
    public static Task<bool> Write(string path, byte[] file) => Keep(path, () => Worker.Run(() =>
    {
        string fresh = path + ".new";
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        try
        {
            File.WriteAllBytes(fresh, file);
            File.Move(fresh, path, overwrite: true);
        }
        finally
        {
            File.Delete(fresh);
        }
    }));

    /// <param name="write">Makes the file.</param>
    /// <returns>Whether there is one.</returns>
    public static async Task<bool> Keep(string path, Func<Task> write)
    {
        string folder = Path.GetDirectoryName(path)!;
        try
        {
            await write();
            Tell("File.Saved", MAssets.Colors.TextNotificationGreen);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            EngineLog.Error($"{folder}: {e.Message}");
            Tell("File.Failed", MAssets.Colors.TextNotificationRed);
            return false;
        }

        void Tell(string key, Color color) => UINotificationManager.inst.Create(MFormat.Localize(key, RichText.Escape(folder)), color, "Default");
    }
}
