using Mirevale.Maps.Storage;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Workshop.Publishing;

/// <summary>Saves maps as files that players can send to friends directly, with no server involved.</summary>
static class MapFileExporter
{
    public static async Task Save(MapController map)
    {
        if (await App.PickSavePath(FileNames.FromTitle(map.Model.Name, "zip")) is not { } path)
            return;
        try
        {
            (_, byte[] package) = await MapManager.inst.Pack(map, new() { IsFileExport = true });
            await Worker.Run(() =>
            {
                new FileInfo(path).Directory!.Create();
                File.WriteAllBytes(path, package);
            });
            UINotificationManager.inst.Create(MFormat.Localize("MapScreen.IsSaved", RichText.Escape(path)), Color.White, "Default");
        }
        catch (Exception e)
        {
            MessageScreen.Error(MFormat.Localize("MapEditor.SaveFailed", RichText.Escape(e.Message)));
        }
    }
}
