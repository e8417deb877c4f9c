using Engine.Tests.Content;

namespace Engine.Tests;

public class SceneTests
{
    readonly List<string> _log = [];

    class LifetimeLogger(List<string> log) : Component
    {
        protected override void OnCreated() => log.Add($"{Object.Name} in frame {Clock.Frame} of {Scenes.Loaded[^1].Roots.Count}");
        protected override void OnDestroyed() => log.Add($"{Object.Name} destroyed");
    }

    [Fact]
    public void Scenes_can_be_added_activated_and_unloaded()
    {
        Loop.Begin();
        Scenes.ActiveChanged += (previous, next) => _log.Add($"{previous} to {next}, which has {next.Roots.Count}");
        Scene level = Scenes.Add("Level", [new("house") { new LifetimeLogger(_log) }]);
        Scenes.Active = level;
        Scenes.Active.Add(new("tree") { new LifetimeLogger(_log) });
        async Task Unload(string name)
        {
            await Scenes.Unload(name);
            _log.Add($"{name} is gone");
        }
        async Task UnloadLate()
        {
            await After.FrameEnd;
            _log.Add("frame end");
            await Unload("Level");
        }
        UnloadLate().Forget();
        Unload("Empty").Forget();
        Loop.Frame(1);
        Assert.Equal("Empty", Scenes.Active.Name);
        Assert.Throws<InvalidOperationException>(() => level.Add(new("late")));
        Loop.Frame(1);
        Unload("Level").Forget();
        _log.RemoveAll(line => line.Contains(" in frame "));
        Assert.Equal(["Empty to Level, which has 1", "Empty is gone", "frame end", "Level to Empty, which has 0", "house destroyed", "tree destroyed", "Level is gone", "Level is gone"], _log);
        Assert.Equal(["Empty"], Scenes.Loaded.Select(s => s.Name));
    }

    class RealTimeHost : BareHost, IHost { bool IHost.HasManualClock => false; }

    /// <summary>In real time, each tree takes longer to build than a frame may spend on loading.</summary>
    [Theory, InlineData(true, 3), InlineData(false, 1)]
    public void Scenes_load_over_several_frames_but_appear_in_one(bool inRealTime, int earliestFrame)
    {
        using var content = new ContentFolder(("Yard.scene.json", """{ "objects": [{ "template": "Tree" }, { "template": "Tree" }, { "template": "Tree" }] }"""));
        Loop.Begin(inRealTime ? new RealTimeHost() : null);
        Templates.Add("Tree", () =>
        {
            for (double end = Clock.PreciseNow + 0.009; inRealTime && Clock.PreciseNow < end;) { }
            return new("tree") { new LifetimeLogger(_log) };
        });
        Scene? yard = null, missing = Scenes.Persistent;
        async Task LoadBoth()
        {
            missing = await Scenes.Load("Yrad");
            yard = await Scenes.Load("Yard");
        }
        LoadBoth().Forget();
        Loop.Frame(9);
        Assert.Null(missing);
        Assert.Equal(yard, Scenes.Loaded[^1]);
        Assert.Equal("There is no scene 'Yrad'.", Assert.Single(content.Errors));
        Assert.Equal(3, _log.Count);
        Assert.All(_log, line => Assert.Matches($"tree in frame [{earliestFrame}-9] of 3", line));
        Assert.Single(_log.Distinct());
    }
}
