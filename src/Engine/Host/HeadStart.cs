using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>
/// A library takes long over its first task, while its code is loaded and compiled. So other cores give each of them a small one while the window opens.
/// Nobody waits for these, and none of them can change the course of a run.
/// </summary>
static class HeadStart
{
    const string Drawing = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8" data-edge="1 #000000">
          <defs><circle id="dot" r="1"/></defs>
          <svg id="all" viewBox="0 0 8 8">
            <g transform="rotate(9)" fill="#FFFFFF" stroke="#000000" stroke-width="1" stroke-linejoin="round" opacity="0.5">
              <rect width="4" height="4" rx="1"/><path d="M1 1h2v2l1 1q1 1 2 0c1 0 1 1 1 2a1 1 0 0 1-2 0z"/><use href="#dot"/>
            </g>
          </svg>
        </svg>
        """;

    const string Values = """{ "density": 96.5, "border": [1, 2, 3, 4] }""";

    public static void Begin() => Beside(Draw, ReadAndWrite, Fonts.OpenFirst);

    /// <summary>Not as jobs of the Worker: the manual clock and the end of the program would wait for those.</summary>
    public static void Beside(params ReadOnlySpan<Action> works)
    {
        foreach (Action work in works)
            new Thread(() => Try(work)) { IsBackground = true }.Start();
    }

    static void Draw()
    {
        var sheet = new SvgSheet(Drawing);
        var page = new Page(16, 16, levels: 2);
        page.Place(new(8, 8, levels: 2, canvas => sheet.Draw(canvas, "all", 8, 8)));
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
