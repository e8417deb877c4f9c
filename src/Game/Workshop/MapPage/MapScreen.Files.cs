using Mirevale.Maps.Storage;

namespace Mirevale.Workshop.MapPage;

/// <content>From friend to friend, without any server.</content>
public partial class MapScreen
{
    async Task SaveAsFile()
    {
        if (await App.SaveFile(FileNames.Of(Meta.Name, "zip")) is not { } path)
            return;
        try
        {
            MapPackResult packed = await MapManager.inst.ExportToFile(Map, new() { IsFile = true });
            await Worker.Run(() =>
            {
                new FileInfo(path).Directory!.Create();
                File.Copy(packed.FilePath, path, overwrite: true);
            });
            UINotificationManager.inst.Create(MFormat.Localize("MapScreen.IsSaved", RichText.Escape(path)), Color.White, "Default");
        }
        catch (Exception e)
        {
            MessageScreen.Error(MFormat.Localize("MapEditor.SaveFailed", RichText.Escape(e.Message)));
        }
    }
}
