using Mirevale.Core.Profiling;
using Mirevale.DevTools;

namespace Mirevale.Tests.Core.Profiling;

public sealed class ProfilerTests : IDisposable
{
    readonly EngineLines _log = new();
    readonly TextWriter _errorsBefore = Console.Error;
    readonly StringWriter _written = new();

    public ProfilerTests() => Console.SetError(_written);

    string[] Lines => _written.ToString().Split(Environment.NewLine);

    public void Dispose()
    {
        Console.SetError(_errorsBefore);
        _log.Dispose();
    }

    [Fact]
    public void The_timeline_keeps_128_marks()
    {
        LoadProfiler.Clear();
        for (int i = 0; i < 130; i++)
            LoadProfiler.Mark($"Mark {i}");

        LoadProfiler.PrintTimeline();

        Assert.Equal(128, Lines.Count(line => line.StartsWith("Mark ")));
        Assert.StartsWith("Mark 0  ", Lines[2]);
    }

    [Fact]
    public void Sections_pair_up_and_repeat()
    {
        Loop.Begin();
        SectionProfiler.End("Skins");
        SectionProfiler.Begin("Skins");
        SectionProfiler.Begin("Skins");
        SectionProfiler.End("Skins");
        SectionProfiler.Begin("Skins");
        SectionProfiler.End("Skins");

        SectionProfiler.Log();

        Assert.Equal(["[SectionProfiler] Section 'Skins' is not found!", "[SectionProfiler] Already started section 'Skins'!"], _log.Errors);
        Assert.Equal(2, Lines.Count(line => line.StartsWith("Skins ")));
    }

    [Fact]
    public void Only_what_has_come_meanwhile_is_new()
    {
        Loop.Begin();
        Scenes.Active.Add(new SceneObject("old") { new Camera() });
        using (new MProfilerObjectTracker())
            Scenes.Active.Add(new SceneObject("young") { new Camera() });

        Assert.Equal(["NEW OBJECTS", "Object young (Camera)", ""], Lines);
    }
}
