namespace Engine.Tests;

public class SceneTests
{
    readonly List<string> _log = [];

    class Resident(List<string> log) : Component
    {
        protected override void OnDestroyed() => log.Add($"{Object.Name} destroyed");
    }

    [Fact]
    public void Scenes_come_and_go()
    {
        Loop.Begin();
        Scenes.ActiveChanged += (previous, next) => _log.Add($"{previous} to {next}, which has {next.Roots.Count}");
        Scene level = Scenes.Add("Level", [new("house") { new Resident(_log) }]);
        Scenes.Active = level;
        Scenes.Active.Add(new("tree") { new Resident(_log) });
        async Task Unload(string name) { await Scenes.Unload(name); _log.Add($"{name} is gone"); }
        async Task UnloadLate() { await After.FrameEnd; _log.Add("frame end"); await Unload("Level"); }
        UnloadLate().Forget();
        Unload("Empty").Forget();
        Loop.Frame(1);
        Assert.Equal("Empty", Scenes.Active.Name);
        Assert.Throws<InvalidOperationException>(() => level.Add(new("late")));
        Loop.Frame(1);
        Unload("Level").Forget();
        Assert.Equal(["Empty to Level, which has 1", "Empty is gone", "frame end", "Level to Empty, which has 0", "house destroyed", "tree destroyed", "Level is gone", "Level is gone"], _log);
        Assert.Equal(["Empty"], Scenes.Loaded.Select(s => s.Name));
    }
}
