using System.Runtime.Loader;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A library takes long over its first task, while its code is loaded and compiled. So other cores give each of them a small one while the window opens.
/// Nobody waits for these, and none of them can change the course of a run.
/// </summary>
static class HeadStart
{
    const string Values = """{ "density": 96.5, "border": [1, 2, 3, 4] }""";

    public static void Begin() => Beside(Draw, ReadAndWrite, Fonts.OpenFirst);

    /// <summary>
    /// Much can't be compiled ahead, such as the framework's generics for types of the game. The runtime writes down beside the program what this start had
    /// to compile, and another core does it during the next one. Where nothing can be written, every start is like the first.
    /// </summary>
    public static void LearnToCompile()
    {
        AssemblyLoadContext.Default.SetProfileOptimizationRoot(AppContext.BaseDirectory);
        AssemblyLoadContext.Default.StartProfileOptimization("start.profile");
    }

    /// <summary>What the menu does behind its first picture belongs to the start, too.</summary>
    public static async Task EndLesson()
    {
        await After.RealSeconds(5);
        Beside(static () => AssemblyLoadContext.Default.StartProfileOptimization(null));
    }

    /// <summary>
    /// Not as jobs of the Worker: the manual clock would wait for those. Only the very end of the program does, since who still draws while the
    /// libraries close down brings it to a crash.
    /// </summary>
    public static void Beside(params ReadOnlySpan<Action> works)
    {
        foreach (Action work in works)
        {
            var thread = new Thread(() => Try(work)) { IsBackground = true };
            AppDomain.CurrentDomain.ProcessExit += (_, _) => thread.Join();
            thread.Start();
        }
    }

    static void Draw()
    {
        var page = new Page(16, 16, levels: 2);
        page.Place(new(8, 8, levels: 2, static canvas =>
        {
            using SKPath path = SKPath.ParseSvgPathData("M1 1h2v2l1 1q1 1 2 0c1 0 1 1 1 2a1 1 0 0 1-2 0z");
            using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.StrokeAndFill };
            canvas.DrawPath(path, paint);
        }), holder: page);
        page.TakeChanges();
    }

    static void ReadAndWrite()
    {
        JsonConvert.SerializeObject(JsonConvert.DeserializeObject<SpriteInfo>(Values));
        JObject.Parse(Values).ToObject<SpriteInfo>();
    }

    static void Try(Action work)
    {
        try
        {
            work();
        }
        catch (Exception e)
        {
            Guard.Report(nameof(HeadStart), e);
        }
    }
}
