using Mirevale.Editor;
using Mirevale.Editor.Tools;
using Mirevale.Maps.ObjectTypes.Triggers;
using Mirevale.Maps.Objects;

namespace Mirevale.Tests.Editor.Tools;

public class ToolTests
{
    /// <summary>Three blocks of two metres, the last two on one spot.</summary>
    const string Blocks = """
        { "Type": 31, "UUID": "uuid:00000000-0000-0000-0000-000000000001", "Pos": "vec2(-5,0)" },
        { "Type": 31, "UUID": "uuid:00000000-0000-0000-0000-000000000002", "Pos": "vec2(1,0)" },
        { "Type": 53, "UUID": "uuid:00000000-0000-0000-0000-000000000003", "Pos": "vec2(1,0)" }
        """;

    [Fact]
    public void Clicks_go_from_front_to_back_and_boxes_take_all()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, Blocks);
        string[] clicks = [.. Enumerable.Range(0, 4).Select(_ => { map.Click(1, 0); return map.Selected; })];
        Assert.Equal(["2", "1", "", "2"], clicks);
        foreach (Action letsGo in new[] { () => map.Keys(Key.Escape), () => map.Drag(-5, 0, -5.5f, 0) })
        {
            letsGo();
            map.Click(1, 0);
            Assert.Equal("2", map.Selected);
        }
        map.Click(4, 3);
        Assert.Equal("", map.Selected);
        map.Click(-5, 0);
        play.Press(Key.LeftShift);
        map.Click(1, 0);
        Assert.Equal("0 2", map.Selected);
        map.Click(1, 0.5f);
        Assert.Equal("0", map.Selected);
        play.Release(Key.LeftShift);
        map.Drag(3, 3, -2, -2);
        Assert.Equal("2 1", map.Selected);
    }

    [Theory]
    [InlineData(false, 0.3f)]
    [InlineData(true, 0.5f)]
    public void The_magnet_pulls_corners_to_round_places(bool isOn, float moved)
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, Blocks);
        Magnet.IsSwitchedOn = isOn;
        map.Drag(-5, 0, -4.7f, 0);
        Assert.Equal(-5 + moved, map.Objects[0].Object.Position.X, 0.03f);
        map.Keys(Key.LeftControl, Key.Z);
        Assert.Equal(-5, map.Objects[0].Object.Position.X);
    }

    /// <summary>Turned by 180 degrees, the other grows as the frame does.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(90)]
    [InlineData(180)]
    public void A_side_is_pulled_and_the_opposite_one_stays(float turned)
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, Blocks);
        Magnet.IsSwitchedOn = false;
        map.Objects[1].Object.Angle = turned;
        var drag = new TransformDrag([map.Objects[0], map.Objects[1]], new(new(-2, 0), new(8, 2), 0), map.Objects[0]);
        drag.Scale(new(1, 0), new(4, 1));
        Box[] boxes = [.. map.Objects.Take(2).Select(static o => o.GetBounds())];
        Assert.Equal((-6, -3), (boxes[0].Low.X, boxes[0].High.X), Near);
        Assert.Equal((3, 6), (boxes[1].Low.X, boxes[1].High.X), Near);
        Assert.Equal(2, boxes[1].Size.Y, 0.01f);

        static bool Near((float, float) a, (float, float) b) => Math.Abs(a.Item1 - b.Item1) + Math.Abs(a.Item2 - b.Item2) < 0.02f;
    }

    /// <summary>Two blocks in a frame of eight metres, which becomes a line.</summary>
    [Fact]
    public void What_is_pressed_flat_is_found_as_thin()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, Blocks);
        MapObject block = map.Objects[0];
        new TransformDrag([block, map.Objects[1]], new(new(-2, 0), new(8, 2), 0), block).Scale(new(1, 0), new(-10, 0));
        Vector2 thin = block.Object.Scale;
        block.ResetFromTag(block.ToTag());
        Assert.Equal(thin, block.Object.Scale);
    }

    /// <summary>One key each, and how many objects there are and how many are selected then.</summary>
    [Fact]
    public void Keys_do_what_they_do_everywhere()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, Blocks);
        map.Click(-5, 0);
        (Key[] Keys, int Objects, int Selected)[] cases =
        [
            ([Key.LeftControl, Key.D], 4, 1),
            ([Key.LeftControl, Key.Z], 3, 0),
            ([Key.LeftControl, Key.Y], 4, 1),
            ([Key.Right], 4, 1),
            ([Key.LeftControl, Key.Z], 4, 1),
            ([Key.LeftControl, Key.Z], 3, 0),
            ([Key.LeftControl, Key.LeftShift, Key.Z], 4, 1),
            ([Key.LeftControl, Key.X], 3, 0),
            ([Key.LeftControl, Key.V], 4, 1),
            ([Key.LeftControl, Key.A], 4, 4),
            ([Key.Escape], 4, 0),
            ([Key.LeftControl, Key.A], 4, 4),
            ([Key.Delete], 0, 0),
            ([Key.LeftControl, Key.Z], 4, 0),
        ];
        foreach ((Key[] keys, int objects, int selected) in cases)
        {
            map.Keys(keys);
            Assert.True((objects, selected) == (map.Objects.Count, MapEditor.inst.SelectedObjects.Count), string.Join('+', keys));
        }

        // a German keyboard has the two letters the other way round
        play.Press(Key.LeftControl);
        play.Press(Key.Z, 'Y');
        play.Release(Key.Z);
        Assert.Empty(map.Objects);
        play.Press(Key.Y, 'Z');
        Assert.Equal(4, map.Objects.Count);
        play.Release(Key.Y);
        play.Release(Key.LeftControl);
    }

    /// <summary>From its tile, to land under the mouse; back on the palette, nothing has happened.</summary>
    [Fact]
    public void Things_are_pulled_out_of_the_palette()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, Blocks);
        Vector2 tile = new(60, 65), middle = App.Size / 2;
        play.Drag(tile, middle, 0.3);
        Assert.Equal((4, 1), (map.Objects.Count, MapEditor.inst.commandStack.UndoCount.Value));
        Assert.True(Vector2.Distance(map.Objects[3].Object.Position, MapEditor.inst.Camera.ScreenToWorld(middle)) < 0.6f);
        play.Drag(tile, tile + new Vector2(40, 0), 0.3);
        Assert.Equal((4, 1), (map.Objects.Count, MapEditor.inst.commandStack.UndoCount.Value));
        map.Keys(Key.LeftControl, Key.Z);
        Assert.Equal(3, map.Objects.Count);
        MapEditor.inst.UI.EditEntityScreen.Toggle();
        play.Drag(tile, App.Size * new Vector2(0.85f, 0.6f), 0.3);   // where its properties are shown then
        play.Frames(1);
        Assert.Equal((4, true), (map.Objects.Count, MapEditor.inst.UI.EditEntityScreen.Object.Active));
    }

    /// <summary>In the middle of what the palette leaves free, at a round place.</summary>
    [Fact]
    public void A_click_on_a_tile_places_it()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, Blocks);
        MapEditor.inst.Camera.Teleport(new(0.2f, 20.2f));
        Vector2 buildings = new(152, 154), bricks = new(160, 65);
        play.Tap(buildings);
        play.Wait(0.1);
        play.Tap(bricks);
        Box wall = map.Objects[3].GetSolidBounds()!.Value;
        Assert.Equal((0, 0), (wall.Low.X % 0.5f, wall.Low.Y % 0.5f));
        Assert.True(Vector2.Distance(EditedMap.Pixel(wall.Center.X, wall.Center.Y), new(640, 452)) < 20);
    }

    /// <summary>Roughly under the mouse, the copy meets its source without a gap.</summary>
    [Fact]
    public void Copies_fit_their_sources()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, Blocks);
        map.Click(-5, 0);
        map.Keys(Key.LeftControl, Key.C);
        play.Finger(0, TouchPhase.Moved, EditedMap.Pixel(-2.85f, 0.2f));
        map.Keys(Key.LeftControl, Key.V);
        Assert.Equal(new(-3, 0), map.Objects[3].Object.Position);
    }

    /// <summary>Props are saved by the number of their place.</summary>
    [Fact]
    public void A_copied_place_for_props_is_a_place_of_its_own()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, """{ "Type": 59, "Pos": "vec2(0,0)", "Properties": [{ "Property": "'PropIndex'", "Value": 7 }] }""");
        map.Keys(Key.LeftControl, Key.A);
        map.Keys(Key.LeftControl, Key.D);
        map.Keys(Key.LeftControl, Key.A);
        map.Keys(Key.LeftControl, Key.D);
        Assert.Equal(4, map.Objects.Cast<MO_UserProp>().DistinctBy(static place => place.PropIndex.Value).Count());
    }

    /// <summary>The zone looks at the box, whether it comes along or stays.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_is_cut_and_pasted_is_found_by_who_refers_to_it(bool both)
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, """
            { "Type": 38, "UUID": "uuid:00000000-0000-0000-0000-000000000001", "Pos": "vec2(-4,0)", "Properties": [{ "Property": "'TargetObject'", "Value": "uuid:00000000-0000-0000-0000-000000000002" }] },
            { "Type": 5, "UUID": "uuid:00000000-0000-0000-0000-000000000002", "Pos": "vec2(2,2)" }
            """);
        MapEditor.inst.Map.SelectObjects(map.Objects.Skip(both ? 0 : 1));
        map.Keys(Key.LeftControl, Key.X);
        map.Keys(Key.LeftControl, Key.V);
        map.Keys(Key.LeftControl, Key.V);
        MapObject[] boxes = [.. map.Objects.Where(static o => o.Info.Type == MapObjectType.Box)];
        Assert.Equal(2, boxes.DistinctBy(static box => box.Id).Count());
        Assert.All(map.Objects.OfType<MO_CameraTrigger>(), zone => Assert.Equal(boxes[0].Id, zone.TargetObject.Value));
    }

    [Fact]
    public void An_arrow_that_is_held_is_one_step()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, Blocks);
        map.Click(-5, 0);
        play.Hold(Key.Right, 0.6);
        Assert.True(map.Objects[0].Object.Position.X > -4);
        Assert.Equal(1, MapEditor.inst.commandStack.UndoCount.Value);
    }

    /// <summary>The other hand still holds the arrow.</summary>
    [Fact]
    public void A_drag_ends_what_an_arrow_began()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, Blocks);
        map.Click(-5, 0);
        play.Press(Key.Right);
        map.Drag(-4.5f, 0, -4.5f, 2);
        play.Wait(0.5);
        play.Release(Key.Right);
        Assert.Equal((new Vector2(-4.5f, 2), 2), (map.Objects[0].Object.Position, MapEditor.inst.commandStack.UndoCount.Value));
        map.Keys(Key.LeftControl, Key.Z);
        Assert.Equal(new(-4.5f, 0), map.Objects[0].Object.Position);
    }

    [Fact]
    public void What_is_deleted_while_the_mouse_presses_it_is_not_dragged()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, Blocks);
        map.Click(-5, 0);
        play.Finger(0, TouchPhase.Began, EditedMap.Pixel(-5, 0));
        map.Keys(Key.Delete);
        play.Finger(0, TouchPhase.Moved, EditedMap.Pixel(-5, 2));
        play.Finger(0, TouchPhase.Ended, EditedMap.Pixel(-5, 2));
        Assert.Equal((2, 1), (map.Objects.Count, MapEditor.inst.commandStack.UndoCount.Value));
    }

    /// <summary>Maps may hold several objects of one id, or of none.</summary>
    [Fact]
    public void Twins_are_told_apart()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, """{ "Type": 31, "Pos": "vec2(-5,0)" }, { "Type": 31, "Pos": "vec2(1,0)" }, { "Type": 31, "Pos": "vec2(5,0)" }""");
        map.Drag(1, 0, 1, 2);
        map.Click(5, 0);
        map.Keys(Key.Delete);
        Assert.Equal([new(-5, 0), new(1, 2)], map.Objects.Select(static o => o.Object.Position));
    }

    /// <summary>A zone around a box and before a wall, and a fire on a run-up: each click takes what is seen there, and a drag moves it.</summary>
    [Fact]
    public void Zones_leave_what_stands_in_them_to_the_mouse()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, """
            { "Type": 24, "Pos": "vec2(1.5,0)", "Scale": "vec2(4,0.5)" },
            { "Type": 5, "Pos": "vec2(-3,-1)" },
            { "Type": 9, "Pos": "vec2(-4,3)" },
            { "Type": 38, "Pos": "vec2(0,0)", "Scale": "vec2(2,1)" },
            { "Type": 6, "Pos": "vec2(-9,3)" }
            """);
        (string What, float X, float Y, string Selected)[] clicks =
            [("the box", -3, -1, "1"), ("the wall", 2, 0, "0"), ("nothing else", 0, -1.5f, "3"), ("the pin", 0, 0.4f, "3"), ("its note", 0.5f, -0.4f, "3"), ("the frame", 4, 0, "3"), ("the fire", -4, 3.9f, "2"), ("the runner", -9, 4, "4")];
        foreach ((string what, float x, float y, string selected) in clicks)
        {
            map.Click(9, 4);
            map.Click(x, y);
            Assert.True(map.Selected == selected, $"{what}: {map.Selected}");
        }
        MapEditor.inst.Map.SelectObjects([map.Objects[3]]);
        map.Drag(-3, -1, -3, 1);
        Assert.Equal(("1", default), (map.Selected, map.Objects[3].Object.Position));
    }

    /// <summary>Its handles keep clear of it, be it tiny, turned, or long and thin.</summary>
    [Theory]
    [InlineData(MapObjectType.Fire, 0)]
    [InlineData(MapObjectType.Basketball, 30)]
    [InlineData(MapObjectType.Grid, 0)]
    public void What_is_small_on_the_screen_is_moved_by_its_middle(MapObjectType kind, float turned)
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, $$"""{ "Type": {{(int)kind}}, "Pos": "vec2(0,3)", "Rot": {{turned}} }""");
        MapEditor.inst.Camera.Camera.Size = 16;
        MapObject thing = map.Objects[0];
        foreach (float off in new[] { 0, 0.2f, -0.2f })
        {
            Vector2 grip = thing.GetBounds().Center + new Vector2(off, off / 2), from = thing.Object.Position;
            map.Click(grip.X, grip.Y);
            Assert.Equal("0", map.Selected);
            map.Drag(grip.X, grip.Y, grip.X + 2, grip.Y + 2);
            Assert.True(thing.Object.Scale == Vector2.One && Vector2.Distance(thing.Object.Position, from + new Vector2(2)) < 0.6f, $"{off}: {from} {thing.Object.Position} {thing.Object.Scale}");
            map.Click(-10, -3);
        }
    }

    [Fact]
    public void A_thin_beam_is_pulled_longer_by_its_end()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, """{ "Type": 25, "Pos": "vec2(0,3)" }""");
        Box beam = map.Objects[0].GetBounds();
        map.Click(0, 3);
        map.Drag(beam.High.X, beam.Center.Y, beam.High.X + 2, beam.Center.Y);
        Assert.Equal((beam.Low.X, beam.Size.X + 2), (map.Objects[0].GetBounds().Low.X, map.Objects[0].GetBounds().Size.X));
    }

    /// <summary>As it is placed, and as the player turns and mirrors it.</summary>
    [Fact]
    public void A_click_takes_what_is_seen()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, Blocks);
        var wrong = new List<string>();
        foreach (SO_MapObjectInfo kind in Game.contentManager.MapObjectInfos)
        {
            MapObject o = MapEditor.inst.Map.CreateObject(kind, UUID.New());
            o.SetPosition(new(0, 500));
            foreach ((float angle, bool isFlipped) in new[] { (0f, false), (0, true), (30, false) })
            {
                if (isFlipped && !kind.EditTags.HasFlag(ObjectEditTag.CanFlip))
                    continue;
                o.Object.Angle = angle;
                o.IsFlipped.Value = isFlipped;
                RotatedBounds2D bounds = o.GetRotatedBounds();
                var all = new List<Visual>();
                o.GetAllInChildren(all);
                Box seen = all.Where(static v => v is not Particles && v.Enabled && v.Color.A > 0 && v.LocalBounds.Size != default).Select(static v => v.Bounds).Aggregate(static (a, b) => a.Union(b));
                Box frame = Box.Around(bounds.GetCorners());
                if (angle == 0 && (seen.Low.X - frame.Low.X > 0.15f || seen.Low.Y - frame.Low.Y > 0.15f || frame.High.X - seen.High.X > 0.15f || frame.High.Y - seen.High.Y > 0.15f))
                    wrong.Add($"{kind.Type}: seen {seen}, frame {frame}");
                if (!MapEditor.inst.GetObjectsInArea(new(bounds.center, new(0.2f), 0)).Contains(o))
                    wrong.Add($"{kind.Type} is missed");
                if (MapEditor.inst.GetObjectsInArea(new(bounds.center + o.Object.Right * (bounds.size.X / 2 + 0.5f), new(0.2f), 0)).Contains(o))
                    wrong.Add($"{kind.Type} is hit from beside it");
            }
            MapEditor.inst.Map.RemoveAndDestroyObject(o);
        }
        Assert.Equal("", string.Join("\n", wrong));
    }
}
