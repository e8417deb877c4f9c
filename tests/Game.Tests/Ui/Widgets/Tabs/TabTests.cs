using Mirevale.Ui.Screens.Kit;
using Mirevale.Ui.Widgets.Tabs;

namespace Mirevale.Tests.Ui.Widgets.Tabs;

public class TabTests
{
    class Tab : SelectableTabBase
    {
        public Label Name = UiKit.Line();

        public bool LooksSelected => Common.CanvasGroup.Alpha == Common.SelectedAlpha;
    }

    class Strip : SelectableTabContainer<Tab, string>
    {
        protected override void SetupTab(Tab tab, string data, int index) => tab.Name.Text = $"{index} {data}";
    }

    static SceneObject BuildTab()
    {
        var tab = new Tab();
        SceneObject obj = UiKit.Tab(tab, tab.Name);
        tab.Common.Button.Silent();
        return obj;
    }

    [Fact]
    public void Only_one_tab_is_selected()
    {
        Loop.Begin();
        List<string> events = [];
        var strip = (Strip)UiKit.Tabs(new Strip(), BuildTab);
        Scenes.Active.Add(new("canvas") { new Canvas(), strip.Object });
        strip.Init();
        strip.Subscribe((index, data) => events.Add($"{index}{data}"), callOnSubscribe: true);
        strip.CreateTabs(["a", "b", "c"]);
        List<Tab> tabs = [.. strip.Container.Object.Children.Select(tab => tab.Get<Tab>()!)];
        Assert.Equal(["0 a", "1 b", "2 c"], tabs.Select(tab => tab.Name.Text));
        Assert.DoesNotContain(tabs, tab => tab.LooksSelected);

        strip.Select(-5, forceNotify: false);
        strip.Select(99, forceNotify: false);
        strip.Select("b");
        strip.Select("b");
        strip.Select(1, forceNotify: true);
        Assert.Equal([false, true, false], tabs.Select(tab => tab.LooksSelected));

        Loop.Frame(10);
        Click(2);
        Click(2);
        tabs[2].ForceNotifyOnClick = true;
        Click(2);
        tabs[0].IsSelectable = false;
        Click(0);
        Assert.Equal("-1 0a 2c 1b 1b 2c 2c", string.Join(' ', events));
        Assert.Equal("c", strip.SelectedData);

        strip.ClearTabs();
        strip.Select(0, forceNotify: true);
        Assert.Equal((-1, null, 7), (strip.SelectedIndex.Value, strip.SelectedData, events.Count));

        void Click(int index) => tabs[index].Common.Button.OnClick(null!);
    }
}
