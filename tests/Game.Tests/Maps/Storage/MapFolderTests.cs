using Mirevale.Maps.Storage;
using Mirevale.Tests.Data.Saving;

namespace Mirevale.Tests.Maps.Storage;

public class MapFolderTests
{
    [Fact]
    public void A_new_map_is_there_after_a_restart()
    {
        using var folder = new PlayerFolder();
        var options = new StartOptions { Data = Files.Data, Developer = true };
        Guid id;
        using (Play play = Play.Start(options))
        {
            MapController map = play.Result(MapManager.inst.CreateNewMap());
            id = map.Model.FileId;
            map.Model.Content.SetInt("FormatVersion", 1);
            map.Content.SetDirty(true);
            Assert.True(map.IsDirty.Value);
            Assert.True(play.Result(map.SaveDirty()));
            Assert.False(map.IsDirty.Value);
        }
        using (Play play = Play.Start(options))
        {
            MapController map = Assert.Single(MapManager.inst.MapControllers);
            Assert.Equal((id, "New map"), (map.Model.FileId, map.Model.Name));
            play.Wait(map.LoadAll());
            Assert.Equal(1, map.Model.Content.GetInt("FormatVersion"));
            Assert.Equal(480, map.Icon.Texture!.Width);
        }
    }
}
