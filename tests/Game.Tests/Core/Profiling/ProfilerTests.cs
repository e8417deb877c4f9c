using Mirevale.Core.Profiling;
using Mirevale.DevTools;

namespace Mirevale.Tests.Core.Profiling;

public sealed class ProfilerTests : IDisposable
{
    readonly EngineLogRecorder _log = new();
    readonly TextWriter _originalOutput = Console.Error;
    readonly StringWriter _output = new();

    public ProfilerTests() => Console.SetError(_output);

    string[] Lines => _output.ToString().Split(Environment.NewLine);

    public void Dispose()
    {
        Console.SetError(_originalOutput);
        _log.Dispose();
    }

    [Fact]
    public void The_timeline_keeps_the_first_128_marks()
    {
        LoadProfiler.Clear();
        for (int i = 0; i < 130; i++)
            LoadProfiler.Mark($"Mark {i}");

        LoadProfiler.PrintTimeline();

        Assert.Equal(128, Lines.Count(line => line.StartsWith("Mark ")));
        Assert.StartsWith("Mark 0  ", Lines[2]);
    }

    [Fact]
    public void Sections_can_be_repeated_but_not_nested()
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
    public void Only_newly_created_objects_are_reported()
    {
        Loop.Begin();
        Scenes.Active.Add(new SceneObject("old") { new Camera() });
        using (new MProfilerObjectTracker())
            Scenes.Active.Add(new SceneObject("young") { new Camera() });

        Assert.Equal(["NEW OBJECTS", "Object young (Camera)", ""], Lines);
    }
}
