using Mirevale.Editor;
using Mirevale.Editor.View;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Storage;
using Mirevale.Tests.Maps;

namespace Mirevale.Tests.Editor;

/// <summary>Controls the map editor in tests. Positions are in world space.</summary>
sealed class EditedMap(Play play, MapController map)
{
    static MapEditor Editor => MapEditor.inst;

    public IReadOnlyList<MapObject> Objects => Editor.Map.Objects;

    public string SelectedIndices => string.Join(' ', Editor.SelectedObjects.List.Select(mapObject => Editor.Map.Objects.IndexOf(mapObject)));

    public static EditedMap Open(Play play, string objects)
    {
        var edited = new EditedMap(play, play.BuildMap(objects));
        edited.Open();
        return edited;
    }

    public void Open()
    {
        Game.LoadMapEditor(new() { MapId = map.Model.FileId }).Forget();
        WaitUntilOpen();
    }

    public void WaitUntilOpen()
    {
        play.Until(() => Game.IsMapEditor && Game.gameMode is { IsRunning: true });
        play.Wait(1);
    }

    public void Click(float x, float y) => play.Tap(ToPixel(x, y));

    public void Drag(float x, float y, float toX, float toY) => play.Drag(ToPixel(x, y), ToPixel(toX, toY), 0.2);

    public void DragFromPalette(MapObjectType type, float x, float y)
    {
        SO_MapObjectInfo info = Game.contentManager.MapObjectInfos.Find(info => info.Type == type)!;
        Editor.UI.GroupTabContainer.Select(Game.contentManager.MapObjectGroupInfos.Where(static group => group.Display).OrderBy(static group => group.Order).ToList().FindIndex(group => group.Group == info.Group), forceNotify: false);
        play.Frames(1);
        var tiles = new List<MapObjectSpawnButton>();
        Editor.UI.GetAllInChildren(tiles);
        UiRect tile = tiles.Find(tile => tile.Info == info)!.Get<UiRect>()!;
        tile.GetInParents<ScrollView>()!.ScrollIntoView(tile.Object);
        play.Drag(tile.Object.ToWorld(tile.Rect.Center), ToPixel(x, y), 0.2);
    }

    public void PressKeys(params Key[] keys)
    {
        foreach (Key key in keys)
            play.Press(key);
        foreach (Key key in keys.Reverse())
            play.Release(key);
    }

    public static Vector2 ToPixel(float x, float y) => Editor.Camera.Camera.ToScreen(new(x, y));
}
