using System.Runtime.Loader;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A library takes long over its first task, while its code is loaded and compiled. So other cores give each of them a small one while the window opens.
/// Nobody waits for these, and none of them can change the course of a run.
/// </summary>
static class StartupWarmUp
{
    const string SampleJson = """{ "density": 96.5, "border": [1, 2, 3, 4] }""";

    public static void Start() => RunInBackground(DrawSample, ParseSample, Fonts.PreloadDefault);

    /// <summary>
    /// Much can't be compiled ahead, such as the framework's generics for types of the game. The runtime writes down beside the program what this start had
    /// to compile, and another core does it during the next one. Where nothing can be written, every start is like the first.
    /// </summary>
    public static void StartJitProfile()
    {
        AssemblyLoadContext.Default.SetProfileOptimizationRoot(AppContext.BaseDirectory);
        AssemblyLoadContext.Default.StartProfileOptimization("start.profile");
    }

    /// <summary>What the menu does behind its first picture belongs to the start, too.</summary>
    public static async Task StopJitProfile()
    {
        await After.RealSeconds(5);
        RunInBackground(static () => AssemblyLoadContext.Default.StartProfileOptimization(null));
    }

    /// <summary>
    /// Not as jobs of the Worker: the manual clock would wait for those. Only the very end of the program does, since who still draws while the
    /// libraries close down brings it to a crash.
    /// </summary>
    public static void RunInBackground(params ReadOnlySpan<Action> actions)
    {
        foreach (Action action in actions)
        {
            var thread = new Thread(() => Try(action)) { IsBackground = true };
            AppDomain.CurrentDomain.ProcessExit += (_, _) => thread.Join();
            thread.Start();
        }
    }

    static void DrawSample()
    {
        var page = new AtlasPage(16, 16, levels: 2);
        page.TryAdd(new(8, 8, levels: 2, static canvas =>
        {
            using SKPath path = SKPath.ParseSvgPathData("M1 1h2v2l1 1q1 1 2 0c1 0 1 1 1 2a1 1 0 0 1-2 0z");
            using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.StrokeAndFill };
            canvas.DrawPath(path, paint);
        }), holder: page);
        page.TakeChanges();
    }

    static void ParseSample()
    {
        JsonConvert.SerializeObject(JsonConvert.DeserializeObject<SpriteInfo>(SampleJson));
        JObject.Parse(SampleJson).ToObject<SpriteInfo>();
    }

    static void Try(Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            Guard.Report(nameof(StartupWarmUp), e);
        }
    }
}
