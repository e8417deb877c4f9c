using Mirevale.Ui.Widgets.Lists;

namespace Mirevale.Tests.Ui.Widgets.Lists;

public class ContainerDrawerTests
{
    static readonly List<string> Calls = [];

    class View : Component, IContainerItemDrawer<int>
    {
        int _item;

        public SceneObject RootObject => Object;

        public void Draw(int item) => Calls.Add($"draw{_item = item}");

        public void Dispose() => Calls.Add($"dispose{_item}");
    }

    class Drawer : ContainerDrawerBase<int, View>
    {
        protected override void OnInit() => Calls.Add("init");

        protected override void OnDrawItem(int index, int item, View drawer) => Calls.Add($"item{index}");

        protected override void OnDraw(List<int> items) => Calls.Add($"all{items.Count}");
    }

    [Fact]
    public void Drawing_a_list_recreates_all_items()
    {
        Loop.Begin();
        Calls.Clear();
        UiRect list = UiRect.Fill();
        var drawer = new Drawer { Root = list, Container = list, DrawerTemplate = new("view", static () => new("view") { new View() }) };
        Scenes.Active.Add(new("canvas") { new Canvas(), new SceneObject("list") { list, drawer } });
        drawer.Init();
        drawer.Draw([7, 8]);
        View first = drawer.Drawers[0].Drawer;
        drawer.Draw([9]);
        Assert.False(first.Exists());
        Assert.Equal([9], drawer.Drawers.Select(entry => entry.Data));
        drawer.Draw([]);
        Assert.Empty(list.Object.Children);
        Assert.Equal("init draw7 item0 draw8 item1 all2 dispose7 dispose8 draw9 item0 all1 dispose9 all0", string.Join(' ', Calls));
    }
}
