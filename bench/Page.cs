using Engine;
using Engine.Tests;
using Mirevale.Tests.Helpers;
using Mirevale.Ui.Screens;
using Mirevale.Ui.Screens.Kit;
using Mirevale.Ui.Widgets.Buttons;

namespace Bench;

/// <summary>A page of 100 rows from the kit: opened, and standing still while it is drawn.</summary>
class Page : IBench
{
    class Data : IContainerData;

    class Drawer : Component;

    class Rows : UIContainer<Data>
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
                List.Add(UiKit.Entry(new Drawer(), name.Growing(), open));
            }
        }

        public override void OnHide()
        {
        }

        public static SceneObject Build()
        {
            var page = new Rows();
            return UiKit.Page(page, UiKit.Title(), UiKit.CloseButton(), page.List = UiKit.List());
        }
    }

    readonly Template _template = new("Rows", Rows.Build);

    public string Budget => "10 ms to open; a still frame 0.5 ms, 0 bytes";

    public void Run()
    {
        Assets.Root = Repository.Content;
        MarkedMember.IncludeAssembly(typeof(ScreenManager).Assembly);

        Begin(new BlindHost());
        Rows page = null!;
        Measure.Print("a page of 100 rows, from the call to its layout", 100, () => page = Open(), between: () => { page.Object.Destroy(); Loop.Frame(1); });
        Open();
        Loop.Frame(120);
        Measure.Print("a frame of the still page", 6000, () => Loop.Frame(1));

        using var host = new Offscreen();
        Begin(host);
        Open();
        Loop.Frame(120);
        int calls = host.Renderer.DrawCalls;
        Measure.Print("the same with the work of the graphics driver", 600, () => Loop.Frame(1), between: host.Renderer.Flush);
        Console.WriteLine($"{(host.Renderer.DrawCalls - calls) / 600} draw calls");
    }

    static void Begin(IHost host)
    {
        Loop.Begin(host);
        Scenes.Active.Add(new SceneObject("manager")).Add(new ScreenManager()).Init();
        Loop.Frame(2);
    }

    Rows Open()
    {
        var page = (Rows)ScreenManager.inst.Create(_template, new Data());
        _ = page.List.Children[99].Get<UiRect>()!.Size;
        return page;
    }
}
