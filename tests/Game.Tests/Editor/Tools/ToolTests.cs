using Mirevale.Editor;
using Mirevale.Editor.Tools;
using Mirevale.Maps.Objects;
using Mirevale.Maps.ObjectTypes.Triggers;

namespace Mirevale.Tests.Editor.Tools;

public class ToolTests
{
    /// <summary>Three blocks, each 2 metres wide. The last two are in the same place.</summary>
    const string Blocks = """
        { "Type": 31, "UUID": "uuid:00000000-0000-0000-0000-000000000001", "Pos": "vec2(-5,0)" },
        { "Type": 31, "UUID": "uuid:00000000-0000-0000-0000-000000000002", "Pos": "vec2(1,0)" },
        { "Type": 53, "UUID": "uuid:00000000-0000-0000-0000-000000000003", "Pos": "vec2(1,0)" }
        """;

    [Fact]
    public void Clicks_cycle_through_overlapping_objects_and_boxes_select_all()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, Blocks);
        string[] clicks = [.. Enumerable.Range(0, 4).Select(_ => { map.Click(1, 0); map.Click(1, 0); play.Wait(0.5); return map.SelectedIndices; })];   // double-clicks count as one click
        Assert.Equal(["2", "1", "", "2"], clicks);
        map.PressKeys(Key.Escape);
        clicks = [.. Enumerable.Range(0, 5).Select(_ => { map.Click(1, 0); return map.SelectedIndices; })];
        Assert.Equal(["2", "2", "1", "", "2"], clicks);   // only the second click could be half of a double-click
        foreach (Action deselect in new[] { () => map.PressKeys(Key.Escape), () => map.Drag(-5, 0, -5.5f, 0) })
        {
            deselect();
            map.Click(1, 0);
            Assert.Equal("2", map.SelectedIndices);
        }
        map.Click(4, 3);
        Assert.Equal("", map.SelectedIndices);
        map.Click(-5, 0);
        play.Press(Key.LeftShift);
        map.Click(1, 0);
        Assert.Equal("0 2", map.SelectedIndices);
        map.Click(1, 0.5f);
        Assert.Equal("0", map.SelectedIndices);
        play.Release(Key.LeftShift);
        map.Drag(3, 3, -2, -2);
        Assert.Equal("2 1", map.SelectedIndices);
    }

    [Fact]
    public void Overlapping_objects_can_be_deleted_in_quick_succession()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, Blocks);
        for (int i = 0; i < 2; i++)
        {
            map.Click(1, 0);
            map.PressKeys(Key.Delete);
        }
        Assert.Single(map.Objects);
    }

    [Theory]
    [InlineData(false, 0.3f)]
    [InlineData(true, 0.5f)]
    public void Magnet_snaps_corners_to_the_grid(bool isOn, float expectedOffset)
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, Blocks);
        EditorMagnet.IsEnabled = isOn;
        map.Drag(-5, 0, -4.7f, 0);
        Assert.Equal(-5 + expectedOffset, map.Objects[0].Object.Position.X, 0.03f);
        map.PressKeys(Key.LeftControl, Key.Z);
        Assert.Equal(-5, map.Objects[0].Object.Position.X);
    }

    /// <summary>Rotated objects must scale along the selection's axes, not their own.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(90)]
    [InlineData(180)]
    public void Scaling_moves_one_side_and_keeps_the_opposite_one(float angle)
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, Blocks);
        EditorMagnet.IsEnabled = false;
        map.Objects[1].Object.Angle = angle;
        var drag = new TransformDrag([map.Objects[0], map.Objects[1]], new(new(-2, 0), new(8, 2), 0), map.Objects[0]);
        drag.Scale(new(1, 0), new(4, 1));
        Box[] boxes = [.. map.Objects.Take(2).Select(static mapObject => mapObject.GetBounds())];
        Assert.Equal((-6, -3), (boxes[0].Low.X, boxes[0].High.X), AreClose);
        Assert.Equal((3, 6), (boxes[1].Low.X, boxes[1].High.X), AreClose);
        Assert.Equal(2, boxes[1].Size.Y, 0.01f);

        static bool AreClose((float, float) a, (float, float) b) => Math.Abs(a.Item1 - b.Item1) + Math.Abs(a.Item2 - b.Item2) < 0.02f;
    }

    /// <summary>Scales two blocks, which span 8 metres together, down to a line.</summary>
    [Fact]
    public void Flattened_object_is_as_thin_after_reloading()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, Blocks);
        MapObject block = map.Objects[0];
        new TransformDrag([block, map.Objects[1]], new(new(-2, 0), new(8, 2), 0), block).Scale(new(1, 0), new(-10, 0));
        Vector2 scaleBefore = block.Object.Scale;
        block.ResetFromTag(block.ToTag());
        Assert.Equal(scaleBefore, block.Object.Scale);
    }

    [Fact]
    public void Standard_shortcuts_work()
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
            map.PressKeys(keys);
            Assert.True((objects, selected) == (map.Objects.Count, MapEditor.inst.SelectedObjects.Count), string.Join('+', keys));
        }

        // German keyboards have Y and Z swapped
        play.Press(Key.LeftControl);
        play.Press(Key.Z, 'Y');
        play.Release(Key.Z);
        Assert.Empty(map.Objects);
        play.Press(Key.Y, 'Z');
        Assert.Equal(4, map.Objects.Count);
        play.Release(Key.Y);
        play.Release(Key.LeftControl);
    }

    /// <summary>Objects land under the mouse. Dropping one on the palette cancels the drag.</summary>
    [Fact]
    public void Objects_can_be_dragged_out_of_the_palette()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, Blocks);
        Vector2 tilePosition = new(60, 65), center = App.Size / 2;
        play.Drag(tilePosition, center, 0.3);
        Assert.Equal((4, 1), (map.Objects.Count, MapEditor.inst.commandStack.UndoCount.Value));
        Assert.True(Vector2.Distance(map.Objects[3].Object.Position, MapEditor.inst.Camera.ScreenToWorld(center)) < 0.6f);
        play.Drag(tilePosition, tilePosition + new Vector2(40, 0), 0.3);
        Assert.Equal((4, 1), (map.Objects.Count, MapEditor.inst.commandStack.UndoCount.Value));
        map.PressKeys(Key.LeftControl, Key.Z);
        Assert.Equal(3, map.Objects.Count);
        MapEditor.inst.UI.EditEntityScreen.Toggle();
        play.Drag(tilePosition, App.Size * new Vector2(0.85f, 0.6f), 0.3);   // where the properties panel will open
        play.Frames(1);
        Assert.Equal((4, true), (map.Objects.Count, MapEditor.inst.UI.EditEntityScreen.Object.Active));
    }

    /// <summary>The object appears on the grid, at the centre of the area the palette doesn't cover.</summary>
    [Fact]
    public void Clicking_a_palette_tile_places_its_object()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, Blocks);
        MapEditor.inst.Camera.Teleport(new(0.2f, 20.2f));
        Vector2 groupPosition = new(152, 154), tilePosition = new(160, 65);
        play.Tap(groupPosition);
        play.Wait(0.1);
        play.Tap(tilePosition);
        Box wall = map.Objects[3].GetSolidBounds()!.Value;
        Assert.Equal((0, 0), (wall.Low.X % 0.5f, wall.Low.Y % 0.5f));
        Assert.True(Vector2.Distance(EditedMap.ToPixel(wall.Center.X, wall.Center.Y), new(640, 452)) < 20);
    }

    /// <summary>The copy appears near the mouse, but snaps to the original without a gap.</summary>
    [Fact]
    public void Copies_line_up_with_their_originals()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, Blocks);
        map.Click(-5, 0);
        map.PressKeys(Key.LeftControl, Key.C);
        play.Finger(0, TouchPhase.Moved, EditedMap.ToPixel(-2.85f, 0.2f));
        map.PressKeys(Key.LeftControl, Key.V);
        Assert.Equal(new(-3, 0), map.Objects[3].Object.Position);
    }

    /// <summary>Deletes and restores the disc at the back, then copies both discs, which were selected from front to back.</summary>
    [Fact]
    public void Restored_and_copied_objects_stay_behind_what_covers_them()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, """{ "Type": 65, "Scale": "vec2(4,4)" }, { "Type": 65, "Scale": "vec2(4,4)" }""");
        Color[] colors = [new(1, 0, 0), new(0, 0, 1)];
        map.Objects[0].Color!.Value = colors[0];
        map.Objects[1].Color!.Value = colors[1];
        uint original = GetColorAtOrigin();
        MapEditor.inst.Map.SelectObjects(map.Objects.Take(1));
        map.PressKeys(Key.Delete);
        map.PressKeys(Key.LeftControl, Key.Z);
        Assert.Equal(original, GetColorAtOrigin());

        MapEditor.inst.Map.SelectObjects(map.Objects.Reverse());
        map.PressKeys(Key.LeftControl, Key.D);
        Assert.Equal([.. colors, .. colors], map.Objects.Select(static mapObject => mapObject.Color!.Value));

        uint GetColorAtOrigin()
        {
            play.Wait(0.2);
            using Texture screenshot = App.Capture();
            Vector2 position = EditedMap.ToPixel(0, 0);
            return screenshot.Pixels[(int)position.Y * screenshot.Width + (int)position.X];
        }
    }

    /// <summary>The game saves each prop under its place's index.</summary>
    [Fact]
    public void Copied_prop_place_gets_its_own_index()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, """{ "Type": 59, "Pos": "vec2(0,0)", "Properties": [{ "Property": "'PropIndex'", "Value": 7 }] }""");
        map.PressKeys(Key.LeftControl, Key.A);
        map.PressKeys(Key.LeftControl, Key.D);
        map.PressKeys(Key.LeftControl, Key.A);
        map.PressKeys(Key.LeftControl, Key.D);
        Assert.Equal(4, map.Objects.Cast<MO_UserProp>().DistinctBy(static userProp => userProp.PropIndex.Value).Count());
    }

    /// <summary>The camera zone keeps the box as its target, whether or not the zone is cut as well.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void References_survive_cut_and_paste(bool cutsZoneToo)
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, """
            { "Type": 38, "UUID": "uuid:00000000-0000-0000-0000-000000000001", "Pos": "vec2(-4,0)", "Properties": [{ "Property": "'TargetObject'", "Value": "uuid:00000000-0000-0000-0000-000000000002" }] },
            { "Type": 5, "UUID": "uuid:00000000-0000-0000-0000-000000000002", "Pos": "vec2(2,2)" }
            """);
        MapEditor.inst.Map.SelectObjects(map.Objects.Skip(cutsZoneToo ? 0 : 1));
        map.PressKeys(Key.LeftControl, Key.X);
        map.PressKeys(Key.LeftControl, Key.V);
        map.PressKeys(Key.LeftControl, Key.V);
        MapObject[] boxes = [.. map.Objects.Where(static mapObject => mapObject.Info.Type == MapObjectType.Box)];
        Assert.Equal(2, boxes.DistinctBy(static box => box.Id).Count());
        Assert.All(map.Objects.OfType<MO_CameraTrigger>(), zone => Assert.Equal(boxes[0].Id, zone.TargetObject.Value));
    }

    [Fact]
    public void Holding_an_arrow_key_is_a_single_undo_step()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, Blocks);
        map.Click(-5, 0);
        play.Hold(Key.Right, 0.6);
        Assert.True(map.Objects[0].Object.Position.X > -4);
        Assert.Equal(1, MapEditor.inst.commandStack.UndoCount.Value);
    }

    /// <summary>The arrow key is still held when the drag starts.</summary>
    [Fact]
    public void Drag_ends_a_move_with_the_arrow_keys()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, Blocks);
        map.Click(-5, 0);
        play.Press(Key.Right);
        map.Drag(-4.5f, 0, -4.5f, 2);
        play.Wait(0.5);
        play.Release(Key.Right);
        Assert.Equal((new Vector2(-4.5f, 2), 2), (map.Objects[0].Object.Position, MapEditor.inst.commandStack.UndoCount.Value));
        map.PressKeys(Key.LeftControl, Key.Z);
        Assert.Equal(new(-4.5f, 0), map.Objects[0].Object.Position);
    }

    [Fact]
    public void Object_deleted_while_pressed_is_not_dragged()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, Blocks);
        map.Click(-5, 0);
        play.Finger(0, TouchPhase.Began, EditedMap.ToPixel(-5, 0));
        map.PressKeys(Key.Delete);
        play.Finger(0, TouchPhase.Moved, EditedMap.ToPixel(-5, 2));
        play.Finger(0, TouchPhase.Ended, EditedMap.ToPixel(-5, 2));
        Assert.Equal((2, 1), (map.Objects.Count, MapEditor.inst.commandStack.UndoCount.Value));
    }

    /// <summary>Maps can contain several objects with the same ID or none.</summary>
    [Fact]
    public void Objects_with_the_same_id_can_be_edited_separately()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, """{ "Type": 31, "Pos": "vec2(-5,0)" }, { "Type": 31, "Pos": "vec2(1,0)" }, { "Type": 31, "Pos": "vec2(5,0)" }""");
        map.Drag(1, 0, 1, 2);
        map.Click(5, 0);
        map.PressKeys(Key.Delete);
        Assert.Equal([new(-5, 0), new(1, 2)], map.Objects.Select(static mapObject => mapObject.Object.Position));
    }

    /// <summary>Clicks select the visible object under the mouse, even inside a camera zone.</summary>
    [Fact]
    public void Objects_inside_zones_can_be_clicked()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, """
            { "Type": 24, "Pos": "vec2(1.5,0)", "Scale": "vec2(4,0.5)" },
            { "Type": 5, "Pos": "vec2(-3,-1)" },
            { "Type": 9, "Pos": "vec2(-4,3)" },
            { "Type": 38, "Pos": "vec2(0,0)", "Scale": "vec2(2,1)" },
            { "Type": 6, "Pos": "vec2(-9,3)" }
            """);
        (string Description, float X, float Y, string Selected)[] clicks =
            [("the box", -3, -1, "1"), ("the wall", 2, 0, "0"), ("nothing else", 0, -1.5f, "3"), ("the pin", 0, 0.4f, "3"), ("its note", 0.5f, -0.4f, "3"), ("the frame", 4, 0, "3"), ("the fire", -4, 3.9f, "2"), ("the runner", -9, 4, "4")];
        foreach ((string description, float x, float y, string selected) in clicks)
        {
            map.Click(9, 4);
            map.Click(x, y);
            Assert.True(map.SelectedIndices == selected, $"{description}: {map.SelectedIndices}");
        }
        MapEditor.inst.Map.SelectObjects([map.Objects[3]]);
        map.Drag(-3, -1, -3, 1);
        Assert.Equal(("1", default), (map.SelectedIndices, map.Objects[3].Object.Position));
    }

    /// <summary>The handles mustn't cover the object, even if it's tiny, rotated or thin.</summary>
    [Theory]
    [InlineData(MapObjectType.Fire, 0)]
    [InlineData(MapObjectType.Basketball, 30)]
    [InlineData(MapObjectType.Grid, 0)]
    public void Small_objects_can_be_dragged_by_their_center(MapObjectType info, float angle)
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, $$"""{ "Type": {{(int)info}}, "Pos": "vec2(0,3)", "Rot": {{angle}} }""");
        MapEditor.inst.Camera.Camera.Size = 16;
        MapObject mapObject = map.Objects[0];
        foreach (float offset in new[] { 0, 0.2f, -0.2f })
        {
            Vector2 dragStart = mapObject.GetBounds().Center + new Vector2(offset, offset / 2), initialPosition = mapObject.Object.Position;
            map.Click(dragStart.X, dragStart.Y);
            Assert.Equal("0", map.SelectedIndices);
            map.Drag(dragStart.X, dragStart.Y, dragStart.X + 2, dragStart.Y + 2);
            Assert.True(mapObject.Object.Scale == Vector2.One && Vector2.Distance(mapObject.Object.Position, initialPosition + new Vector2(2)) < 0.6f, $"{offset}: {initialPosition} {mapObject.Object.Position} {mapObject.Object.Scale}");
            map.Click(-10, -3);
        }
    }

    [Fact]
    public void Thin_beam_can_be_lengthened_at_its_end()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, """{ "Type": 25, "Pos": "vec2(0,3)" }""");
        Box beam = map.Objects[0].GetBounds();
        map.Click(0, 3);
        map.Drag(beam.High.X, beam.Center.Y, beam.High.X + 2, beam.Center.Y);
        Assert.Equal((beam.Low.X, beam.Size.X + 2), (map.Objects[0].GetBounds().Low.X, map.Objects[0].GetBounds().Size.X));
    }

    /// <summary>Checks each object unchanged, mirrored and rotated.</summary>
    [Fact]
    public void Clicks_hit_the_visible_part_of_each_object()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, Blocks);
        var errors = new List<string>();
        foreach (SO_MapObjectInfo info in Game.contentManager.MapObjectInfos)
        {
            MapObject mapObject = MapEditor.inst.Map.CreateObject(info, UUID.New());
            mapObject.SetPosition(new(0, 500));
            foreach ((float angle, bool isFlipped) in new[] { (0f, false), (0, true), (30, false) })
            {
                if (isFlipped && !info.EditTags.HasFlag(ObjectEditTag.CanFlip))
                    continue;
                mapObject.Object.Angle = angle;
                mapObject.IsFlipped.Value = isFlipped;
                RotatedBounds2D bounds = mapObject.GetRotatedBounds();
                var visuals = new List<Visual>();
                mapObject.GetAllInChildren(visuals);
                Box visibleBounds = visuals.Where(static v => v is not Particles && v.Enabled && v.Color.A > 0 && v.LocalBounds.Size != default).Select(static v => v.Bounds).Aggregate(static (a, b) => a.Union(b));
                Box frame = Box.Around(bounds.GetCorners());
                if (angle == 0 && (visibleBounds.Low.X - frame.Low.X > 0.15f || visibleBounds.Low.Y - frame.Low.Y > 0.15f || frame.High.X - visibleBounds.High.X > 0.15f || frame.High.Y - visibleBounds.High.Y > 0.15f))
                    errors.Add($"{info.Type}: seen {visibleBounds}, frame {frame}");
                if (!MapEditor.inst.GetObjectsInArea(new(bounds.center, new(0.2f), 0)).Contains(mapObject))
                    errors.Add($"{info.Type} is missed");
                if (MapEditor.inst.GetObjectsInArea(new(bounds.center + mapObject.Object.Right * (bounds.size.X / 2 + 0.5f), new(0.2f), 0)).Contains(mapObject))
                    errors.Add($"{info.Type} is hit from beside it");
            }
            MapEditor.inst.Map.RemoveAndDestroyObject(mapObject);
        }
        Assert.Equal("", string.Join("\n", errors));
    }
}
