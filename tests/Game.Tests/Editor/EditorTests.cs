using Mirevale.Editor;
using Mirevale.Gameplay;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Storage;

namespace Mirevale.Tests.Editor;

public class EditorTests
{
    [Fact]
    public void What_is_built_can_be_tried_and_is_found_as_it_was()
    {
        using Play play = Play.Start();
        MapController map = play.Result(MapManager.inst.CreateNewMap());
        Open();
        MapEditor.inst.Create(Game.contentManager.MapObjectInfos.Find(kind => kind.Type == MapObjectType.RunStage)!);
        play.Wait(0.5);
        Vector2 placed = MapEditor.inst.Map.Objects[0].Object.Position, grip = MapEditor.inst.Camera.Camera.ToScreen(MapEditor.inst.GetSelectedObjectsBounds().center);
        play.Drag(grip, grip + new Vector2(100, 0), 0.3);
        Vector2 moved = MapEditor.inst.Map.Objects[0].Object.Position;
        Assert.True(moved.X > placed.X + 0.5f);

        play.Press(Key.F5);
        play.Until(() => GameSystem.IsCustomMap && Game.gameMode is { IsRunning: true });
        Assert.Equal(moved, GameSystem.inst.levelController.InitializationStage.Object.Position);
        play.Release(Key.F5);
        play.Wait(1);
        play.Press(Key.F5);
        play.Until(() => Game.IsMapEditor && Game.gameMode is { IsRunning: true });
        Assert.True(map.Content.IsDirty.Value);
        MapEditor.inst.Undo();
        Assert.Equal(placed, MapEditor.inst.Map.Objects[0].Object.Position);
        MapEditor.inst.Undo();
        Assert.Empty(MapEditor.inst.Map.Objects);

        void Open()
        {
            Game.LoadMapEditor(new() { MapId = map.Model.FileId }).Forget();
            play.Until(() => Game.IsMapEditor && Game.gameMode is { IsRunning: true });
            play.Wait(1);
        }
    }
}
