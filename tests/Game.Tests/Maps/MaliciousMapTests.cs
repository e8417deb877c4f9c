using Mirevale.Gameplay;
using Mirevale.LevelObjects.Breaking;
using Mirevale.Maps;
using Mirevale.Maps.Storage;
using Mirevale.Tests.Maps.Storage;
using Mirevale.Workshop.MapPage;

namespace Mirevale.Tests.Maps;

public class MaliciousMapTests
{
    const string Start = """{ "Type": 6 }""", Wall = """{ "Type": 31, "Pos": "vec2(30,2)" }""", Barrel = """{ "Type": 8, "Pos": "vec2(30,2)" }""";

    /// <summary>The time limit for importing a map and playing it for two seconds. Without safeguards, each of these maps would take minutes.</summary>
    const double MaxCpuSeconds = 20;

    static readonly (string Description, (int Count, string ObjectJson)[] ObjectGroups)[] MaliciousMaps =
    [
        ("barrels on one spot", [(3000, Barrel)]),
        ("barrels in walls", [(1000, Wall), (1000, Barrel)]),
        ("boxes on one spot", [(500, """{ "Type": 5, "Pos": "vec2(30,2)" }""")]),
        ("loose balls on one spot", [(500, """{ "Type": 65, "Pos": "vec2(30,2)", "Properties": [{ "Property": "'PhysicsEnabled'", "Value": true }] }""")]),
        ("a pane as large as a town", [(1, """{ "Type": 10, "Pos": "vec2(300,0)", "Scale": "vec2(1,100)", "Properties": [{ "Property": "'Thickness'", "Value": 300 }] }""")]),
        ("a wood of ladders to the moon", [(100, """{ "Type": 33, "Properties": [{ "Property": "'Length'", "Value": 1000 }] }""")]),
        ("flat ladders next to the start", [(10, """{ "Type": 33, "Pos": "vec2(1,0)", "Scale": "vec2(1,0.01)", "Properties": [{ "Property": "'Length'", "Value": 1000 }] }""")]),
        ("ladders in huge walls", [(1000, """{ "Type": 31, "Scale": "vec2(1000,1000)" }"""), (10, """{ "Type": 33, "Properties": [{ "Property": "'Length'", "Value": 1000 }] }""")]),
        ("books", [(3000, $$"""{ "Type": 32, "Pos": "vec2(30,2)", "Properties": [{ "Property": "'Text'", "Value": "'{{new string('a', 2000)}}'" }] }""")]),
        ("things that nobody knows", [(100_000, """{ "Type": 77 }""")]),
    ];

    /// <summary>Spreads loading over several frames, as in a real window, but keeps the fixed frame time of a test.</summary>
    sealed class LiveHost : BareHost, IHost
    {
        public bool IsLive;

        bool IHost.HasManualClock => !IsLive;
    }

    [Fact]
    public void Malicious_maps_do_not_freeze_the_game()
    {
        using Play play = Play.Start();
        foreach (string expected in new[] { "Skipped", "exceeds the limit", "not found!" })
            play.AllowError(expected);
        foreach ((string description, (int, string)[] objectGroups) in MaliciousMaps)
        {
            TimeSpan initialCpuTime = Environment.CpuUsage.TotalTime;
            play.PlayMap(Import(play, objectGroups));
            play.Wait(1);
            Scenes.First<NewGlass>()?.BreakGlass(new(300, 0));
            play.Wait(1);
            Assert.True((Environment.CpuUsage.TotalTime - initialCpuTime).TotalSeconds < MaxCpuSeconds, description);
            Assert.True(GameSystem.inst.Map!.Objects.Count > 0, description);
        }
    }

    [Fact]
    public void Escape_cancels_loading_a_map()
    {
        var host = new LiveHost();
        using Play play = Play.Start(host);
        Guid map = Import(play, (20_000, """{ "Type": 3 }"""));
        host.IsLive = true;
        Game.LoadAndPlayCustomMap(new() { FileId = map }).Forget();
        play.Until(static () => Game.CurrentSceneName == "MapPlay" && Map.inst is { Objects.Count: > 0 }, within: 10_000);
        play.Frames(10);
        Assert.InRange(Map.inst!.Objects.Count, 1, 19_000);
        play.Press(Key.Escape);
        play.Until(static () => Game.IsMenu && Scenes.First<MapScreen>() is { IsOpen: true }, within: 10_000);
        host.IsLive = false;
        play.Wait(1);
    }

    static Guid Import(Play play, params (int Count, string ObjectJson)[] objectGroups)
    {
        var content = new TagCompound();
        var objects = new TagList();
        objects.Add(NbtJson.Parse(Start));
        foreach ((int count, string objectJson) in objectGroups)
            for (int i = 0; i < count; i++)
            {
                TagCompound compound = NbtJson.Parse(objectJson);
                if (!compound.HasKey("Pos"))
                    compound.SetVector2("Pos", new(30 + 4 * i, 0));
                objects.Add(compound);
            }
        content.SetTag("Objects", objects);
        byte[] package = TestPackages.CreatePackageWith(MapFiles.Content, TagUtils.ToBytes(content, compress: false));
        return play.WaitForResult(MapManager.inst.ImportFromBytes(package, MapManager.MapStorageLocation.Main)).Model.FileId;
    }
}
