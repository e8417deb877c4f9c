using System.Numerics;

namespace Engine.Tests.Content;

public class LevelFileTests
{
    const string Harbor = """
        { "objects": [
          { "template": "Levels/Common" },
          { "id": "start", "template": "Stages/Run", "at": [0, 2], "set": { "RunStage.ZoneWidth": 6, "RunStage.Next": "#ledge" } },
          { "id": "ledge", "template": "Stages/Ladder", "at": [24, 5], "flip": true },
          { "id": "door", "template": "Objects/Door", "at": [30, 2], "turn": 90, "set": { "leaf/Paint.Color": "#804020", "leaf/SceneObject.LocalPosition": [0, 1] } },
          { "template": "Objects/Zone", "at": [28, 2], "scale": [2, 1],
            "set": { "TriggerEvent.OnEnterEvent": ["#door/Mover.Open", { "call": "#door/Lamp.SetLevel", "with": 0.5 }] } },
          { "name": "Hills", "children": [{ "template": "Objects/Ground", "set": { "Ground.Points": [[-9, 0], [60, 0], [60, -5], [-9, -5]] } }] }
        ] }
        """;

    abstract class Stage : Component { public Stage? Next; }
    class RunStage : Stage { public float ZoneWidth; }
    class LadderStage : Stage;
    class Paint : Component { public Color Color { get; set; } }
    class Mover : Component { public int OpenCount; [SceneCall] void Open() => OpenCount++; public void Close() { } }
    class Lamp : Component { public float Level; [SceneCall] public void SetLevel(float level) => Level = level; }
    class TriggerEvent : Component { public SceneEvent OnEnterEvent = new(); }
    class Ground : Component { public Vector2[] Points = []; }

    static ContentFolder CreateContent(string level)
    {
        var content = new ContentFolder(("Levels/Harbor.scene.json", level));
        Templates.Add("Levels/Common", () => new("Common"));
        Templates.Add("Stages/Run", () => new("Run") { new RunStage() });
        Templates.Add("Stages/Ladder", () => new("Ladder") { new LadderStage() });
        Templates.Add("Objects/Door", () => new("Door") { new Mover(), new Lamp(), new SceneObject("leaf") { new Paint() } });
        Templates.Add("Objects/Zone", () => new("Zone") { new TriggerEvent() });
        Templates.Add("Objects/Ground", () => new("Ground") { new Ground() });
        return content;
    }

    static List<SceneObject> BuildLevel() => [.. LevelFile.Build("Harbor")!.OfType<SceneObject>()];

    [Fact]
    public void Levels_connect_their_objects_and_fire_events()
    {
        using ContentFolder content = CreateContent(Harbor);
        List<SceneObject> roots = BuildLevel();
        Scenes.Active.AddAll(roots);
        Assert.Equal("Common start ledge door Zone Hills", string.Join(' ', roots.Select(o => o.Name)));
        SceneObject door = roots[3];
        Assert.Equal(new Transform2D(new(30, 2), 90, false, Vector2.One), door.LocalTransform);
        Assert.Equal((6f, roots[2].Get<LadderStage>()), (roots[1].Get<RunStage>()!.ZoneWidth, roots[1].Get<RunStage>()!.Next));
        Assert.True(roots[2].Flipped);
        Assert.Equal("#804020", door.GetInChildren<Paint>()!.Color.ToString());
        Assert.Equal(Vector2.UnitY, door.FindChild("leaf")!.LocalPosition);
        Assert.Equal(new(60, -5), roots[5].GetInChildren<Ground>()!.Points[2]);

        SceneEvent onEnter = roots[4].Get<TriggerEvent>()!.OnEnterEvent;
        onEnter.Add(() => throw new InvalidOperationException("on purpose"));
        onEnter.Add(() => door.Get<Lamp>()!.Level *= 2);
        onEnter.Invoke();
        Assert.Equal((1, 1f), (door.Get<Mover>()!.OpenCount, door.Get<Lamp>()!.Level));
        Assert.Single(content.Errors);
    }

    /// <summary>Breaks the harbour level with a single text replacement.</summary>
    [Theory]
    [InlineData("Stages/Run", "Stages/Rum", "3: start: There is no template 'Stages/Rum'.")]
    [InlineData("\"turn\"", "\"trun\"", "5: door: trun: LevelObject has no public field or settable property 'trun'.")]
    [InlineData("[30, 2]", "30", "5: door: at: A point must look like [x, y].")]
    [InlineData("\"name\": \"Hills\"", "\"id\": \"door\"", "8: door: Another object in this file has the same ID.")]
    [InlineData("RunStage.Next", "RunStage.Nxt", "3: start: RunStage.Nxt: RunStage has no public field or settable property 'Nxt'.")]
    [InlineData("RunStage.Next", "RumStage.Next", "3: start: RumStage.Next: start has no component 'RumStage'.")]
    [InlineData("leaf/Paint", "lid/Paint", "5: door: lid/Paint.Color: There is no child 'lid'.")]
    [InlineData("#ledge", "#lodge", "3: start: RunStage.Next: There is no object '#lodge'.")]
    [InlineData("#ledge", "#door", "3: start: RunStage.Next: '#door' has no Stage.")]
    [InlineData("ZoneWidth\": 6", "ZoneWidth\": \"6\"", "3: start: RunStage.ZoneWidth: \"6\" isn't a number.")]
    [InlineData("\"flip\": true", "\"layer\": \"sky\"", "4: ledge: layer: There is no layer 'sky'.")]
    [InlineData("#804020", "brown", "5: door: leaf/Paint.Color: 'brown' isn't a colour. Colours look like #RRGGBB or #RRGGBBAA.")]
    [InlineData("[-9, 0]", "[-9]", "8: Hills/Ground: Ground.Points: A point must look like [x, y].")]
    [InlineData("Mover.Open", "Mover.Close", "7: Zone: TriggerEvent.OnEnterEvent: Mover has no [SceneCall] method 'Close' without arguments.")]
    [InlineData("Lamp.SetLevel", "Mover.Open", "7: Zone: TriggerEvent.OnEnterEvent: Mover has no [SceneCall] method 'Open' with one argument.")]
    [InlineData("0.5", "\"half\"", "7: Zone: TriggerEvent.OnEnterEvent: \"half\" isn't a number.")]
    public void Each_error_is_reported_once_with_its_line(string original, string replacement, string expected)
    {
        using ContentFolder content = CreateContent(Harbor.Replace(original, replacement));
        BuildLevel();
        Assert.Equal($"Levels/Harbor.scene.json, line {expected}", string.Join('\n', content.Errors));
    }
}
