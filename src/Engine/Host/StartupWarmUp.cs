using System.Runtime.Loader;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Gives each library a small task on another core while the window opens, because libraries are slow until their code has been loaded and compiled. The
/// game doesn't wait for these tasks, and they can't affect it.
/// </summary>
static class StartupWarmUp
{
    const string SampleJson = """{ "density": 96.5, "border": [1, 2, 3, 4] }""";

    public static void Start() => RunInBackground(DrawSample, ParseSample, Fonts.PreloadDefault);

    /// <summary>
    /// Makes the runtime record what it has to compile during this start, and compile the same code on another core during the next. Some code can't be
    /// compiled ahead of time, such as the framework's generics for the game's types.
    /// </summary>
    public static void StartJitProfile()
    {
        AssemblyLoadContext.Default.SetProfileOptimizationRoot(AppContext.BaseDirectory);   // if this folder isn't writable, every start is like the first
        AssemblyLoadContext.Default.StartProfileOptimization("start.profile");
    }

    /// <summary>
    /// Stops recording a few seconds after the start. The menu's first frame would be too early, because the menu is still loading behind it.
    /// </summary>
    public static async Task StopJitProfile()
    {
        await After.RealSeconds(5);
        RunInBackground(static () => AssemblyLoadContext.Default.StartProfileOptimization(null));
    }

    /// <summary>
    /// Runs each action on a thread of its own instead of a <see cref="Worker"/>, which a manual clock would wait for. Only the program's exit waits, because
    /// unloading a library while it is still drawing would cause a crash.
    /// </summary>
    public static void RunInBackground(params ReadOnlySpan<Action> actions)
    {
        foreach (Action action in actions)
        {
            var thread = new Thread(() => LogExceptions(action)) { IsBackground = true };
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

    static void LogExceptions(Action action)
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
