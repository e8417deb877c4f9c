using Engine;
using Engine.Tests;
using Mirevale.Tests.Helpers;
using Mirevale.Ui.Screens;
using Mirevale.Ui.Screens.Kit;
using Mirevale.Ui.Widgets.Buttons;

namespace Bench;

/// <summary>Measures a page with 100 rows made with the UI kit, while it opens and at rest.</summary>
class PageBenchmark : IBenchmark
{
    class Data : IContainerData;

    class RowComponent : Component;

    class RowsScreen : UIContainer<Data>
    {
        public SceneObject List;

        public override void Init()
        {
        }

        public override void OnShow()
        {
            for (int i = 0; i < 100; i++)
            {
                Label name = UiKit.Line();
                MButton open = UiKit.Button();
                (name.Text, open.Text!.Text) = ($"Row number {i}", "Open");
                List.Add(UiKit.Entry(new RowComponent(), name.Growing(), open));
            }
        }

        public override void OnHide()
        {
        }

        public static SceneObject Build()
        {
            var page = new RowsScreen();
            return UiKit.Page(page, UiKit.Title(), UiKit.CloseButton(), page.List = UiKit.List());
        }
    }

    readonly Template _template = new("Rows", RowsScreen.Build);

    public string Budget => "10 ms to open; 0.5 ms and 0 bytes per idle frame";

    public void Run()
    {
        Assets.Root = GameSetup.ContentFolder;
        MarkedMember.IncludeAssembly(typeof(ScreenManager).Assembly);

        StartLoop(new NullRenderHost());
        RowsScreen page = null!;
        Measurement.Print("opening and laying out a page with 100 rows", 100, () => page = OpenPage(), between: () => { page.Object.Destroy(); Loop.Frame(1); });
        OpenPage();
        Loop.Frame(120);
        Measurement.Print("idle frame", 6000, () => Loop.Frame(1));

        using var host = new OffscreenHost();
        StartLoop(host);
        OpenPage();
        Loop.Frame(120);
        int calls = host.Renderer.DrawCalls;
        Measurement.Print("idle frame with rendering", 600, () => Loop.Frame(1), between: host.Renderer.Flush);
        Console.WriteLine($"{(host.Renderer.DrawCalls - calls) / 600} draw calls per frame");
    }

    static void StartLoop(IHost host)
    {
        Loop.Begin(host);
        Scenes.Active.Add(new SceneObject("manager")).Add(new ScreenManager()).Init();
        new UIMisc().Init();   // opening a page plays a sound
        Loop.Frame(2);
    }

    RowsScreen OpenPage()
    {
        var page = (RowsScreen)ScreenManager.inst.Create(_template, new Data());
        _ = page.List.Children[99].Get<UiRect>()!.Size;
        return page;
    }
}
