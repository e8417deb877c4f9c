using Mirevale.Maps.Storage;

namespace Mirevale.Tests.Maps.Storage;

public class MapTemplateTests
{
    [Theory]
    [InlineData("Meadow", 3)]
    [InlineData("Nothing at all", 0)]
    [InlineData(null, -1)]
    public void A_new_map_begins_as_the_player_chooses(string? chosen, int things)
    {
        using Play play = Play.Start();
        Task<MapController?> asked = MapManager.inst.TryCreateNewMapDialog();
        play.Wait(1);
        if (chosen != null)
        {
            play.Tap(chosen);
            play.Tap("OK");
        }
        else
            play.Hold(Key.Escape, 0.1);

        MapController? map = play.Result(asked);
        Assert.Equal(map == null ? [] : [map], MapManager.inst.MapControllers);
        if (map == null)
        {
            Assert.Null(chosen);
            return;
        }
        Assert.Equal(("New map", "en", false, Clock.Utc.Date), (map.Model.Name, map.Model.Meta.Lang, map.Model.Meta.IsImported, map.Model.Meta.CreationDate.Date));
        Assert.Equal(things, map.Model.Content.GetList("Objects")?.Count ?? 0);
        Assert.True(map.Icon.Texture!.Width > 2);
    }
}
