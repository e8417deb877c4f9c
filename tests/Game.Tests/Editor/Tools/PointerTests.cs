using Mirevale.Editor;
using Mirevale.Editor.Tools;
using Mirevale.Gameplay;
using Mirevale.Maps;
using Mirevale.Maps.Objects;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Editor.Tools;

/// <summary>Whoever has used any editor finds everything where his hand looks for it.</summary>
public class PointerTests
{
    /// <summary>Two blocks of two metres on a floor that lies behind them.</summary>
    const string Blocks = """
        { "Type": 53, "UUID": "uuid:00000000-0000-0000-0000-000000000001", "Pos": "vec2(0,-0.5)", "Scale": "vec2(4,0.5)", "Properties": [{ "Property": "'SortingOrder'", "Value": -5 }] },
        { "Type": 31, "UUID": "uuid:00000000-0000-0000-0000-000000000002", "Pos": "vec2(-5,0)" },
        { "Type": 31, "UUID": "uuid:00000000-0000-0000-0000-000000000003", "Pos": "vec2(1,0)" }
        """;

    /// <summary>One deed after the other, and what is selected then, and where it and the view are.</summary>
    [Fact]
    public void Mouse()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, Blocks);
        Magnet.IsSwitchedOn = false;
        (string Deed, Action Do, string Selected, Func<bool> Then)[] cases =
        [
            ("a drag moves what it presses", () => map.Drag(1, 0, 2, 1), "2", () => Near(At(2), new(2, 1))),
            ("and back", () => map.Drag(2, 1, 1, 0), "2", () => Near(At(2), new(1, 0))),
            ("a click chooses", () => map.Click(3, -0.5f), "0", () => true),
            ("what stands before a selected floor can be moved", () => map.Drag(1, 0, 1, 1), "2", () => At(0).Y == -0.5f && Near(At(2), new(1, 1))),
            ("a box", () => map.Drag(-7, 3, 3, 0.5f), "2 1", () => true),
            ("many move together", () => map.Drag(-5, 0, -5, 1), "2 1", () => Near(At(1), new(-5, 1)) && Near(At(2), new(1, 2))),
            ("Shift draws a box that adds", () => Holding(Key.LeftShift, () => map.Drag(1.5f, 2.5f, 1, -0.5f)), "2 1 0", () => true),
            ("beside all", () => map.Click(7, 3), "", () => true),
            ("the right button chooses and opens a menu", () => RightClick(-5, 1), "1", () => ScreenManager.inst.IsSceneCovered),
            ("Escape closes it", () => Press(Key.Escape, 0.2), "1", () => !ScreenManager.inst.IsSceneCovered),
            ("a handle pulls a side", () => map.Drag(-4, 1, -3, 1), "1", () => Near(At(1), new(-4.5f, 1)) && Near(map.Objects[1].GetBounds().Size, new(3, 2))),
            ("a press on a handle changes nothing", () => map.Click(-3, 1), "1", () => Near(map.Objects[1].GetBounds().Size, new(3, 2))),
            ("the wheel zooms to the pointer", () => Wheel(-3, 1), "1", () => MathF.Abs(MapEditor.inst.Camera.Size - 7.5f) < 0.01f && Near(MapEditor.inst.Camera.ScreenToWorld(Input.Pointer.Position), new(-3, 1))),
            ("the middle button pans", () => Pan(static play => play.MouseButton(2, true), static play => play.MouseButton(2, false)), "1", () => true),
            ("as the left one does with Space", () => Holding(Key.Space, () => Pan(static play => play.Finger(0, TouchPhase.Began, Input.Pointer.Position), static play => play.Finger(0, TouchPhase.Ended, Input.Pointer.Position))), "1", () => true),
            ("Home", () => Press(Key.Home, 0), "1", () => MapEditor.inst.Camera.Position == default),
        ];
        foreach ((string deed, Action act, string selected, Func<bool> then) in cases)
        {
            act();
            Assert.True(map.Selected == selected && then(), $"{deed}: selected {map.Selected}, objects at {string.Join(' ', map.Objects.Select(static o => o.Object.Position))}, view {MapEditor.inst.Camera.Position} {MapEditor.inst.Camera.Size}");
        }

        Vector2 At(int i) => map.Objects[i].Object.Position;

        void Holding(Key key, Action deed)
        {
            play.Press(key);
            deed();
            play.Release(key);
        }

        void Press(Key key, double wait)
        {
            map.Keys(key);
            play.Wait(wait);
        }

        void RightClick(float x, float y)
        {
            play.Finger(0, TouchPhase.Moved, EditedMap.Pixel(x, y));
            play.MouseButton(1, true);
            play.MouseButton(1, false);
        }

        void Wheel(float x, float y)
        {
            play.Finger(0, TouchPhase.Moved, EditedMap.Pixel(x, y));
            play.Wheel(1);
            play.Wait(0.3);
        }

        void Pan(Action<Play> press, Action<Play> release)
        {
            Vector2 grip = MapEditor.inst.Camera.ScreenToWorld(Input.Pointer.Position);
            press(play);
            play.Finger(0, TouchPhase.Moved, Input.Pointer.Position + new Vector2(100, -50));
            Assert.True(Near(grip, MapEditor.inst.Camera.ScreenToWorld(Input.Pointer.Position)));
            release(play);
        }
    }

    [Fact]
    public void Fingers()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, Blocks);
        Vector2 block = EditedMap.Pixel(1, 0);
        Vector2 View() => MapEditor.inst.Camera.Position;

        Drag(block, block + new Vector2(80, 0), restsFor: 0);
        Assert.True(Near(View(), new(-2, 0)) && map.Selected == "", "one pans");
        Vector2 empty = EditedMap.Pixel(-2, 2);
        Drag(empty, EditedMap.Pixel(2, -0.5f), restsFor: 0.35);
        Assert.True(Near(View(), new(-2, 0)) && map.Selected == "2 0", $"one that rested draws a box: {map.Selected}, {View()}");
        play.Finger(1, TouchPhase.Began, empty);
        play.Finger(1, TouchPhase.Ended, empty);
        Assert.Equal("", map.Selected);

        Vector2 middle = EditedMap.Pixel(-2, 2), reach = new(100, 0);
        play.Finger(1, TouchPhase.Began, middle - reach);
        play.Finger(2, TouchPhase.Began, middle + reach);
        for (int i = 1; i <= 10; i++)
        {
            play.Finger(1, TouchPhase.Moved, middle - reach * (1 + i / 10f));
            play.Finger(2, TouchPhase.Moved, middle + reach * (1 + i / 10f));
        }
        play.Finger(1, TouchPhase.Ended, middle - reach * 2);
        play.Finger(2, TouchPhase.Ended, middle + reach * 2);
        Assert.Equal(4.5f, MapEditor.inst.Camera.Size, 0.05f);
        Assert.True(Near(MapEditor.inst.Camera.ScreenToWorld(middle), new(-2, 2)), "two zoom around their middle");
        Assert.Equal("", map.Selected);

        // what is selected follows the finger, and the view stays
        play.Finger(1, TouchPhase.Began, EditedMap.Pixel(1, 0));
        play.Finger(1, TouchPhase.Ended, EditedMap.Pixel(1, 0));
        Vector2 view = View();
        Drag(EditedMap.Pixel(1, 0), EditedMap.Pixel(1, 2), restsFor: 0);
        play.Frames(3);
        Assert.True(Near(map.Objects[2].Object.Position, new(1, 2)), $"{map.Objects[2].Object.Position}");
        Assert.True(Vector2.Distance(view, View()) < 0.2f, $"{view} {View()}");

        void Drag(Vector2 from, Vector2 to, double restsFor)
        {
            play.Finger(1, TouchPhase.Began, from);
            play.Wait(restsFor);
            for (int i = 1; i <= 10; i++)
                play.Finger(1, TouchPhase.Moved, Vector2.Lerp(from, to, i / 10f));
            play.Finger(1, TouchPhase.Ended, to);
        }
    }

    /// <summary>Let go only roughly where they belong.</summary>
    [Fact]
    public void What_is_pulled_out_of_the_palette_fits_together()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, "");
        map.Pull(MapObjectType.Block, -4.2f, 0.1f);
        map.Pull(MapObjectType.Block, -2.1f, -0.15f);
        map.Pull(MapObjectType.Block, 0.1f, 0.05f);
        Box[] boxes = Solid();
        map.Drag(boxes[2].High.X, boxes[2].Center.Y, boxes[2].High.X + 1.3f, boxes[2].Center.Y);
        boxes = Solid();
        Assert.Equal(boxes[0].High.X, boxes[1].Low.X, 0.001f);
        Assert.Equal(boxes[1].High.X, boxes[2].Low.X, 0.001f);
        Assert.Equal(boxes[0].Size.X + 1.5f, boxes[2].Size.X, 0.001f);
        Assert.Single(boxes.Select(static box => MathF.Round(box.High.Y, 3)).Distinct());

        map.Pull(MapObjectType.Stick, -2, boxes[0].High.Y + 1.1f);
        map.Pull(MapObjectType.JumpStage, -4, boxes[0].High.Y + 0.1f);
        map.Pull(MapObjectType.Bush, -3.2f, boxes[0].High.Y + 0.2f);
        Assert.Equal(new(-3, boxes[0].High.Y), map.Objects[5].Object.Position);
        float soles = map.Objects[3].GetBounds().Low.Y;
        Assert.Equal(boxes[0].High.Y, soles, 0.11f);
        map.Keys(Key.F5);
        play.Until(() => GameSystem.IsCustomMap && Game.gameMode is { IsRunning: true });
        play.Wait(1);
        Assert.Equal(soles, LowestSeen(Map.inst!.Objects[3]), 0.05f);

        Box[] Solid() => [.. map.Objects.Select(static o => o.GetSolidBounds()!.Value)];
    }

    /// <summary>Whatever stands can be let go roughly where the ground is, however high that lies; what hangs keeps to round places.</summary>
    [Fact]
    public void Things_stand_on_the_ground()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, """{ "Type": 1, "Pos": "vec2(0,-1.63)", "Scale": "vec2(8,1)" }""");
        float ground = map.Objects[0].GetSolidBounds()!.Value.High.Y, x = -7;
        Assert.NotEqual(0, ground % 0.5f);
        foreach ((MapObjectType kind, float off) in new[] { (MapObjectType.Box, 0.3f), (MapObjectType.Stick, -0.3f), (MapObjectType.Table, -0.3f), (MapObjectType.Bush, 0.3f), (MapObjectType.RunStage, -0.3f), (MapObjectType.ExplosiveBarrel, 1.2f), (MapObjectType.Turret, 1.2f) })
        {
            float origin = kind switch { MapObjectType.Box => 0.5f, MapObjectType.ExplosiveBarrel => 0.6f, MapObjectType.Stick => 0.92f, _ => 0 };
            map.Pull(kind, x += 2, ground + origin + off);
            MapObject o = map.Objects[^1];
            Assert.True(MathF.Abs((o.GetSolidBounds()?.Low ?? o.Object.Position).Y - ground) < 0.01f, $"{kind} at {o.Object.Position} over {ground}");
        }
        map.Pull(MapObjectType.Box, -5, ground + 1.7f);
        Assert.Equal(ground + 1, map.Objects[^1].GetSolidBounds()!.Value.Low.Y, 0.01f);
        map.Pull(MapObjectType.ForceArea, 5, ground + 0.2f);
        Assert.Equal((MapObjectType.ForceArea, 0), (map.Objects[^1].Info.Type, map.Objects[^1].Object.Position.Y % 0.5f));
    }

    /// <summary>With the clothes that he put on for the play.</summary>
    static float LowestSeen(MapObject figure)
    {
        var parts = new List<SpriteVisual>();
        figure.GetAllInChildren(parts);
        return parts.Where(static part => part.Enabled && part.Color.A > 0).Min(static part => part.Bounds.Low.Y);
    }

    static bool Near(Vector2 a, Vector2 b) => Vector2.Distance(a, b) < 0.06f;
}
