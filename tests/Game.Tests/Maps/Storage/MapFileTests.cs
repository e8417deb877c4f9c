using Mirevale.Maps.Storage;
using Mirevale.Ui.Screens;
using Mirevale.Workshop.MapPage;

namespace Mirevale.Tests.Maps.Storage;

public class MapFileTests
{
    /// <summary>The player needs no stars for this, and the friend may already have the published map.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Map_can_be_sent_to_a_friend_as_a_file(bool canEdit)
    {
        using Play play = Play.Start();
        MapController map = play.WaitForResult(MapManager.inst.CreateNewMap(Guid.NewGuid(), "a/b:c?"));
        (map.Model.Meta.CanEdit, map.Model.Meta.OnlineId, map.Model.Meta.IsPublished) = (canEdit, 7, true);
        map.Meta.SetDirty(true);
        ScreenManager.inst.Create(new MapScreenData(map));
        play.Wait(1);
        play.Tap("Save as file");
        string file = Path.Combine(Files.Data, "Downloads", "a_b_c_.zip");
        play.Until(() => File.Exists(file));
        play.Wait(1);

        App.OpenRequests.Add(file);
        play.Until(static () => MapManager.inst.MapControllers.Count == 2);
        play.Wait(1);
        play.Tap("OK");
        play.Until(static () => Scenes.First<MapScreen>() is { IsOpen: true });
        MetaModel importedMeta = MapManager.inst.MapControllers[1].Model.Meta;
        Assert.Equal(("a/b:c?", canEdit, 0, false), (importedMeta.Name, importedMeta.CanEdit, importedMeta.OnlineId, importedMeta.IsPublished));
        Assert.DoesNotContain(importedMeta.FileId, new List<Guid> { map.Model.FileId, MapManager.GetDeterministicExportMapId(map.Model.FileId) });
    }
}
