using Mirevale.Maps;
using Mirevale.Maps.Commands;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;

namespace Mirevale.Tests.Maps;

public class MapTests
{
    [Fact]
    public void Empty_map_has_a_fixed_format_and_keeps_unrelated_data()
    {
        using Play play = Play.Start();
        Map map = CreateEditedMap();
        Assert.Equal("00036e62740203074f626a656374730200000000070d466f726d617456657273696f6e0100000001", Convert.ToHexStringLower(TagUtils.ToBytes(map.Serialize(new()), false)));
        TagCompound content = NbtJson.Parse("""{ "Other": 3, "FormatVersion": 7 }""");
        play.Wait(map.Deserialize(content));
        Assert.Equal(3, map.Serialize(content).GetInt("Other"));
    }

    [Fact]
    public void Unknown_objects_are_skipped_and_extreme_numbers_are_limited()
    {
        using Play play = Play.Start();
        play.AllowError("MapObject type '77' not found!");
        play.AllowError("Can't find property with name 'Width'!");
        play.AllowError("Skipped 1 objects");
        Map map = CreateEditedMap();
        TagCompound content = NbtJson.Parse("""
            { "Objects": [
              { "Type": 25, "Pos": "vec2(2,1)", "Rot": 450.0, "Properties": [{ "Property": "'Width'", "Value": 3 }, { "Property": "'SortingOrder'", "Value": 9000 }] },
              { "Type": 77 },
              { "Type": 6, "Pos": "vec2(1e30,3)", "Scale": "vec2(-0,1e9)", "Properties": [{ "Property": "'RunDistance'", "Value": 1000.0 }] } ] }
            """);
        ((TagCompound)content.GetList("Objects")![2]!).SetFloat("Rot", float.NaN);
        play.Wait(map.Deserialize(content));

        Assert.True(map.IsIncomplete);
        Assert.Equal([MapObjectType.Beam, MapObjectType.RunStage], map.Objects.Select(static mapObject => mapObject.Info.Type));
        Assert.Equal((90, 9000), (map.Objects[0].ToTag().GetFloat("Rot"), map.Objects[0].SortingOrder!.Value));
        SceneObject stage = map.Objects[1].Object;
        Assert.Equal((new Vector2(100_000, 3), new Vector2(-0.01f, 1000), 0), (stage.Position, stage.Scale, stage.Angle));
        Assert.Equal(1000f, map.Objects[1].Properties.First(static p => p.Name == "RunDistance").GetValue());
    }

    /// <summary>Limits only apply to edits. Values loaded from a map stay as they are.</summary>
    [Fact]
    public void Edited_properties_stay_within_their_limits()
    {
        using Play play = Play.Start();
        Map map = CreateEditedMap();
        MapObject beam = Place(map, MapObjectType.Beam);
        (Property Property, object Set, object Expected)[] cases =
        [
            (new PropertyInt("", 10, (0, 10)), 12, 10),
            (new PropertyFloat("", 0.5f, PropertyLimits.ZeroToOne), 1.5f, 1f),
            (new PropertyFloat("", 0.5f, PropertyLimits.ZeroToOne), float.NaN, 0.5f),
            (new PropertyString("", "a", 5), "abcdefgh", "abcde"),
            (new PropertyString("", "a", 5), "", ""),
            (new PropertyEnum("", HSVA.S, [HSVA.S, HSVA.V]), HSVA.H, HSVA.S),
            (new PropertyUUID("", UUID.New(), [MapObjectType.Stick]), beam.Id, UUID.Empty),
            (new PropertyUUID("", UUID.New(), [MapObjectType.Beam]), beam.Id, beam.Id),
            (new PropertyColor("", new(1, 0, 0), HSVA.Opaque), new Color(0, 0, 1, 0.5f), new Color(0, 0, 1)),
            (new PropertyVec2("", Vec2.zero, min: new(-1, -1)), new Vec2(-2, 5), new Vec2(-1, 5)),
        ];
        foreach ((Property property, object newValue, object expected) in cases)
        {
            property.SetValue(newValue);
            Assert.Equal(expected, property.GetValue());
        }
    }

    [Fact]
    public void Each_edit_is_a_single_undo_step()
    {
        using Play play = Play.Start();
        Map map = CreateEditedMap();
        PropertyInt[] orders = [.. Enumerable.Range(0, 3).Select(_ => Place(map, MapObjectType.Beam).SortingOrder!)];
        EditCommandStack history = map.Commands!;
        CheckUndo("one", 1, () => orders[0].Value = 1);
        CheckUndo("all, the first has it already", 1, () => SetAll(1));
        CheckUndo("nothing new", 0, () => SetAll(1));
        CheckUndo("corrected back", 0, () => { using (history.BeginEdit()) (orders[0].Value, orders[0].Value) = (7, 1); });
        CheckUndo("a drag", 1, () =>
        {
            using (history.BeginEdit())
                for (int i = 2; i < 20; i++)
                    SetAll(i);
        });

        IDisposable unfinishedEdit = history.BeginEdit();
        orders[0].Value = 5;
        history.Undo();
        Assert.Equal(19, orders[0].Value);
        unfinishedEdit.Dispose();
        CheckUndo("after an undo in the middle", 1, () => orders[0].Value = 2);

        void SetAll(int value)
        {
            using (history.BeginEdit())
                foreach (PropertyInt order in orders)
                    order.Value = value;
        }

        void CheckUndo(string description, int expectedSteps, Action edit)
        {
            (int stepsBefore, string oldValues) = (history.UndoCount.Value, GetValues());
            edit();
            string newValues = GetValues();
            Assert.True(history.UndoCount.Value == stepsBefore + expectedSteps, description);
            if (expectedSteps == 0)
                return;
            history.Undo();
            Assert.Equal(oldValues, GetValues());
            history.Redo();
            Assert.Equal(newValues, GetValues());
        }

        string GetValues() => string.Join(' ', orders.Select(static order => order.Value));
    }

    [Fact]
    public void Recreated_objects_keep_their_ids()
    {
        using Play play = Play.Start();
        Map map = CreateEditedMap();
        var create = new EditCmd_Create(GetInfo(MapObjectType.Beam), new(1, 2));
        Do(create);
        Do(Move(create.createRef, new(5, 5)));
        for (int i = 0; i < 2; i++)
            map.Commands!.Undo();
        Assert.Empty(map.Objects);
        for (int i = 0; i < 2; i++)
            map.Commands!.Redo();
        Assert.Equal(new(5, 5), map.GetByRef(create.createRef)!.Object.Position);

        var copy = new EditCmd_Paste([map.Objects[0].ToTag()], default);
        Do(copy);
        Assert.Equal(copy.CopiedObjectRefs, map.Selected.List.Select(static mapObject => mapObject.Id));
        Do(new EditCmd_Remove(map.Objects));
        Assert.Equal((0, 0), (map.Objects.Count, map.Selected.Count));
        map.Commands!.Undo();
        Assert.Equal([create.createRef, .. copy.CopiedObjectRefs], map.Objects.Select(static mapObject => mapObject.Id));

        for (int i = 0; i < 65; i++)
            Do(Move(create.createRef, new(i, 0)));
        int undoneSteps = 0;
        for (; map.Commands.UndoCount.Value > 0; undoneSteps++)
            map.Commands.Undo();
        Assert.Equal((64, new Vector2(0, 0)), (undoneSteps, map.GetByRef(create.createRef)!.Object.Position));

        void Do(EditCommand command)
        {
            var step = new EditCommandTransaction(command);
            map.Commands!.Push(step);
            step.Do();
        }

        EditCmd_Transform Move(UUID id, Vector2 to)
        {
            TransformData start = map.GetByRef(id)!.Object.GetData(TransformData.Space.Global), end = start.Copy();
            end.position = to;
            return new([new(id, start, end)]);
        }
    }

    static Map CreateEditedMap()
    {
        var map = new Map();
        Scenes.Active.Add(new("map") { map });
        map.Init();
        map.BeginEditing();
        return map;
    }

    static SO_MapObjectInfo GetInfo(MapObjectType type) => Game.contentManager.MapObjectInfos.Find(info => info.Type == type)!;

    static MapObject Place(Map map, MapObjectType type) => map.CreateObject(GetInfo(type), UUID.New());
}
