using Mirevale.Editor;
using Mirevale.Editor.Tools;
using Mirevale.Gameplay;
using Mirevale.Maps;
using Mirevale.Maps.Objects;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Editor.Tools;

/// <summary>Checks that the mouse and touch controls work as in other editors.</summary>
public class PointerTests
{
    /// <summary>Two blocks, each 2 metres wide, in front of a floor.</summary>
    const string Blocks = """
        { "Type": 53, "UUID": "uuid:00000000-0000-0000-0000-000000000001", "Pos": "vec2(0,-0.5)", "Scale": "vec2(4,0.5)", "Properties": [{ "Property": "'SortingOrder'", "Value": -5 }] },
        { "Type": 31, "UUID": "uuid:00000000-0000-0000-0000-000000000002", "Pos": "vec2(-5,0)" },
        { "Type": 31, "UUID": "uuid:00000000-0000-0000-0000-000000000003", "Pos": "vec2(1,0)" }
        """;

    /// <summary>Runs the actions in order, and checks the selection, the objects and the view after each.</summary>
    [Fact]
    public void Mouse_selects_drags_scales_and_pans()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, Blocks);
        EditorMagnet.IsEnabled = false;
        (string Description, Action Run, string Selected, Func<bool> IsAsExpected)[] cases =
        [
            ("a drag moves what it presses", () => map.Drag(1, 0, 2, 1), "2", () => AreClose(GetPosition(2), new(2, 1))),
            ("and back", () => map.Drag(2, 1, 1, 0), "2", () => AreClose(GetPosition(2), new(1, 0))),
            ("a click chooses", () => map.Click(3, -0.5f), "0", () => true),
            ("what stands before a selected floor can be moved", () => map.Drag(1, 0, 1, 1), "2", () => GetPosition(0).Y == -0.5f && AreClose(GetPosition(2), new(1, 1))),
            ("a box", () => map.Drag(-7, 3, 3, 0.5f), "2 1", () => true),
            ("Escape cancels a box", () => CancelDrag(-7, 3, 3, -0.5f), "2 1", () => !ScreenManager.inst.IsSceneCovered),
            ("many move together", () => map.Drag(-5, 0, -5, 1), "2 1", () => AreClose(GetPosition(1), new(-5, 1)) && AreClose(GetPosition(2), new(1, 2))),
            ("Shift draws a box that adds", () => HoldWhile(Key.LeftShift, () => map.Drag(1.5f, 2.5f, 1, -0.5f)), "2 1 0", () => true),
            ("beside all", () => map.Click(7, 3), "", () => true),
            ("the right button chooses and opens a menu", () => RightClick(-5, 1), "1", () => ScreenManager.inst.IsSceneCovered),
            ("Escape closes it", () => Press(Key.Escape, 0.2), "1", () => !ScreenManager.inst.IsSceneCovered),
            ("a handle pulls a side", () => map.Drag(-4, 1, -3, 1), "1", () => AreClose(GetPosition(1), new(-4.5f, 1)) && AreClose(map.Objects[1].GetBounds().Size, new(3, 2))),
            ("a press on a handle changes nothing", () => map.Click(-3, 1), "1", () => AreClose(map.Objects[1].GetBounds().Size, new(3, 2))),
            ("the wheel zooms to the pointer", () => Wheel(-3, 1), "1", () => MathF.Abs(MapEditor.inst.Camera.Size - 7.5f) < 0.01f && AreClose(MapEditor.inst.Camera.ScreenToWorld(Input.Pointer.Position), new(-3, 1))),
            ("the middle button pans", () => Pan(static play => play.MouseButton(2, true), static play => play.MouseButton(2, false)), "1", () => true),
            ("as the left one does with Space", () => HoldWhile(Key.Space, () => Pan(static play => play.Finger(0, TouchPhase.Began, Input.Pointer.Position), static play => play.Finger(0, TouchPhase.Ended, Input.Pointer.Position))), "1", () => true),
            ("Home", () => Press(Key.Home, 0), "1", () => MapEditor.inst.Camera.Position == default),
        ];
        foreach ((string action, Action run, string selected, Func<bool> isAsExpected) in cases)
        {
            run();
            Assert.True(map.SelectedIndices == selected && isAsExpected(), $"{action}: selected {map.SelectedIndices}, objects at {string.Join(' ', map.Objects.Select(static mapObject => mapObject.Object.Position))}, view {MapEditor.inst.Camera.Position} {MapEditor.inst.Camera.Size}");
        }

        Vector2 GetPosition(int i) => map.Objects[i].Object.Position;

        void CancelDrag(float x, float y, float exitX, float exitY)
        {
            play.Finger(0, TouchPhase.Began, EditedMap.ToPixel(x, y));
            play.Finger(0, TouchPhase.Moved, EditedMap.ToPixel(exitX, exitY));
            map.PressKeys(Key.Escape);
            play.Finger(0, TouchPhase.Ended, Input.Pointer.Position);
        }

        void HoldWhile(Key key, Action action)
        {
            play.Press(key);
            action();
            play.Release(key);
        }

        void Press(Key key, double wait)
        {
            map.PressKeys(key);
            play.Wait(wait);
        }

        void RightClick(float x, float y)
        {
            play.Finger(0, TouchPhase.Moved, EditedMap.ToPixel(x, y));
            play.MouseButton(1, true);
            play.MouseButton(1, false);
        }

        void Wheel(float x, float y)
        {
            play.Finger(0, TouchPhase.Moved, EditedMap.ToPixel(x, y));
            play.Wheel(1);
            play.Wait(0.3);
        }

        void Pan(Action<Play> press, Action<Play> release)
        {
            Vector2 grabbedPosition = MapEditor.inst.Camera.ScreenToWorld(Input.Pointer.Position);
            press(play);
            play.Finger(0, TouchPhase.Moved, Input.Pointer.Position + new Vector2(100, -50));
            Assert.True(AreClose(grabbedPosition, MapEditor.inst.Camera.ScreenToWorld(Input.Pointer.Position)));
            release(play);
        }
    }

    /// <summary>On slow computers, the mouse has already moved on when the frame with its press is processed.</summary>
    [Fact]
    public void Quick_drags_begin_where_the_button_went_down()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, Blocks);
        EditorMagnet.IsEnabled = false;
        map.Click(1, 0);
        DragQuickly(1, 2);
        Assert.Equal(2, map.Objects[2].Object.Position.X, 0.03f);
        DragQuickly(3, 5);   // the handle on the right
        Assert.Equal((1, 5), (MathF.Round(map.Objects[2].GetBounds().Low.X, 1), MathF.Round(map.Objects[2].GetBounds().High.X, 1)));

        void DragQuickly(float from, float to)
        {
            Input.Queue.Finger(0, TouchPhase.Began, EditedMap.ToPixel(from, 0));
            play.Finger(0, TouchPhase.Moved, EditedMap.ToPixel((from + to) / 2, 0));
            play.Finger(0, TouchPhase.Moved, EditedMap.ToPixel(to, 0));
            play.Finger(0, TouchPhase.Ended, EditedMap.ToPixel(to, 0));
        }
    }

    [Fact]
    public void Fingers_pan_select_drag_and_zoom()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, Blocks);
        Vector2 block = EditedMap.ToPixel(1, 0);
        Vector2 GetViewCenter() => MapEditor.inst.Camera.Position;

        Drag(block, block + new Vector2(80, 0), restTime: 0);
        Assert.True(AreClose(GetViewCenter(), new(-2, 0)) && map.SelectedIndices == "", "one pans");
        Vector2 emptySpot = EditedMap.ToPixel(-2, 2);
        Drag(emptySpot, EditedMap.ToPixel(2, -0.5f), restTime: 0.35);
        Assert.True(AreClose(GetViewCenter(), new(-2, 0)) && map.SelectedIndices == "2 0", $"one that rested draws a box: {map.SelectedIndices}, {GetViewCenter()}");
        play.Finger(1, TouchPhase.Began, emptySpot);
        play.Finger(1, TouchPhase.Ended, emptySpot);
        Assert.Equal("", map.SelectedIndices);

        Vector2 center = EditedMap.ToPixel(-2, 2), fingerOffset = new(100, 0);
        play.Finger(1, TouchPhase.Began, center - fingerOffset);
        play.Finger(2, TouchPhase.Began, center + fingerOffset);
        for (int i = 1; i <= 10; i++)
        {
            play.Finger(1, TouchPhase.Moved, center - fingerOffset * (1 + i / 10f));
            play.Finger(2, TouchPhase.Moved, center + fingerOffset * (1 + i / 10f));
        }
        play.Finger(1, TouchPhase.Ended, center - fingerOffset * 2);
        play.Finger(2, TouchPhase.Ended, center + fingerOffset * 2);
        Assert.Equal(4.5f, MapEditor.inst.Camera.Size, 0.05f);
        Assert.True(AreClose(MapEditor.inst.Camera.ScreenToWorld(center), new(-2, 2)), "two zoom around their middle");
        Assert.Equal("", map.SelectedIndices);

        // dragging a selected object moves the object, not the view
        play.Finger(1, TouchPhase.Began, EditedMap.ToPixel(1, 0));
        play.Finger(1, TouchPhase.Ended, EditedMap.ToPixel(1, 0));
        Vector2 viewCenter = GetViewCenter();
        Drag(EditedMap.ToPixel(1, 0), EditedMap.ToPixel(1, 2), restTime: 0);
        play.Frames(3);
        Assert.True(AreClose(map.Objects[2].Object.Position, new(1, 2)), $"{map.Objects[2].Object.Position}");
        Assert.True(Vector2.Distance(viewCenter, GetViewCenter()) < 0.2f, $"{viewCenter} {GetViewCenter()}");

        void Drag(Vector2 from, Vector2 to, double restTime)
        {
            play.Finger(1, TouchPhase.Began, from);
            play.Wait(restTime);
            for (int i = 1; i <= 10; i++)
                play.Finger(1, TouchPhase.Moved, Vector2.Lerp(from, to, i / 10f));
            play.Finger(1, TouchPhase.Ended, to);
        }
    }

    /// <summary>The mouse drops the objects only roughly in the right place.</summary>
    [Fact]
    public void Objects_dragged_from_the_palette_fit_together()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, "");
        map.DragFromPalette(MapObjectType.Block, -4.2f, 0.1f);
        map.DragFromPalette(MapObjectType.Block, -2.1f, -0.15f);
        map.DragFromPalette(MapObjectType.Block, 0.1f, 0.05f);
        Box[] boxes = GetSolidBounds();
        map.Drag(boxes[2].High.X, boxes[2].Center.Y, boxes[2].High.X + 1.3f, boxes[2].Center.Y);
        boxes = GetSolidBounds();
        Assert.Equal(boxes[0].High.X, boxes[1].Low.X, 0.001f);
        Assert.Equal(boxes[1].High.X, boxes[2].Low.X, 0.001f);
        Assert.Equal(boxes[0].Size.X + 1.5f, boxes[2].Size.X, 0.001f);
        Assert.Single(boxes.Select(static box => MathF.Round(box.High.Y, 3)).Distinct());

        map.DragFromPalette(MapObjectType.Stick, -2, boxes[0].High.Y + 1.1f);
        map.DragFromPalette(MapObjectType.JumpStage, -4, boxes[0].High.Y + 0.1f);
        map.DragFromPalette(MapObjectType.Bush, -3.2f, boxes[0].High.Y + 0.2f);
        Assert.Equal(new(-3, boxes[0].High.Y), map.Objects[5].Object.Position);
        float feetHeight = map.Objects[3].GetBounds().Low.Y;
        Assert.Equal(boxes[0].High.Y, feetHeight, 0.11f);
        map.PressKeys(Key.F5);
        play.Until(() => GameSystem.IsCustomMap && Game.gameMode is { IsRunning: true });
        play.Wait(1);
        Assert.Equal(feetHeight, GetLowestVisiblePoint(Map.inst!.Objects[3]), 0.05f);

        Box[] GetSolidBounds() => [.. map.Objects.Select(static mapObject => mapObject.GetSolidBounds()!.Value)];
    }

    /// <summary>Objects that stand on the ground snap to it at any height. Floating objects snap to the grid.</summary>
    [Fact]
    public void Objects_snap_to_the_ground()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, """{ "Type": 1, "Pos": "vec2(0,-1.63)", "Scale": "vec2(8,1)" }""");
        float ground = map.Objects[0].GetSolidBounds()!.Value.High.Y, x = -7;
        Assert.NotEqual(0, ground % 0.5f);
        foreach ((MapObjectType type, float offsetY) in new[] { (MapObjectType.Box, 0.3f), (MapObjectType.Stick, -0.3f), (MapObjectType.Table, -0.3f), (MapObjectType.Bush, 0.3f), (MapObjectType.RunStage, -0.3f), (MapObjectType.ExplosiveBarrel, 1.2f), (MapObjectType.Turret, 1.2f) })
        {
            float origin = type switch { MapObjectType.Box => 0.5f, MapObjectType.ExplosiveBarrel => 0.6f, MapObjectType.Stick => 0.92f, _ => 0 };
            map.DragFromPalette(type, x += 2, ground + origin + offsetY);
            MapObject mapObject = map.Objects[^1];
            Assert.True(MathF.Abs((mapObject.GetSolidBounds()?.Low ?? mapObject.Object.Position).Y - ground) < 0.01f, $"{type} at {mapObject.Object.Position} over {ground}");
        }
        map.DragFromPalette(MapObjectType.Box, -5, ground + 1.7f);
        Assert.Equal(ground + 1, map.Objects[^1].GetSolidBounds()!.Value.Low.Y, 0.01f);
        map.DragFromPalette(MapObjectType.ForceArea, 5, ground + 0.2f);
        Assert.Equal((MapObjectType.ForceArea, 0), (map.Objects[^1].Info.Type, map.Objects[^1].Object.Position.Y % 0.5f));
    }

    /// <summary>Returns the figure's lowest point, including its clothes, which it only wears in play.</summary>
    static float GetLowestVisiblePoint(MapObject figure)
    {
        var parts = new List<SpriteVisual>();
        figure.GetAllInChildren(parts);
        return parts.Where(static part => part.Enabled && part.Color.A > 0).Min(static part => part.Bounds.Low.Y);
    }

    static bool AreClose(Vector2 a, Vector2 b) => Vector2.Distance(a, b) < 0.06f;
}
