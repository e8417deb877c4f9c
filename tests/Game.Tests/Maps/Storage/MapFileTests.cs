using Mirevale.Maps.Storage;
using Mirevale.Ui.Screens;
using Mirevale.Workshop.MapPage;

namespace Mirevale.Tests.Maps.Storage;

public class MapFileTests
{
    /// <summary>He has no stars yet, and may have the published map as well.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_friend_gets_a_map_as_a_file(bool canEdit)
    {
        using Play play = Play.Start();
        MapController map = play.Result(MapManager.inst.CreateNewMap(Guid.NewGuid(), "a/b:c?"));
        (map.Model.Meta.CanEdit, map.Model.Meta.OnlineId, map.Model.Meta.IsPublished) = (canEdit, 7, true);
        map.Meta.SetDirty(true);
        ScreenManager.inst.Create(new MapScreenData(map));
        play.Wait(1);
        play.Tap("Save as a file");
        string file = Path.Combine(Files.Data, "Downloads", "a_b_c_.zip");
        play.Until(() => File.Exists(file));
        play.Wait(1);

        App.OpenRequests.Add(file);
        play.Until(static () => MapManager.inst.MapControllers.Count == 2);
        play.Wait(1);
        play.Tap("OK");
        play.Until(static () => Scenes.First<MapScreen>() is { IsOpen: true });
        MetaModel got = MapManager.inst.MapControllers[1].Model.Meta;
        Assert.Equal(("a/b:c?", canEdit, 0, false), (got.Name, got.CanEdit, got.OnlineId, got.IsPublished));
        Assert.DoesNotContain(got.FileId, new List<Guid> { map.Model.FileId, MapManager.GetDeterministicExportMapId(map.Model.FileId) });
    }
}
