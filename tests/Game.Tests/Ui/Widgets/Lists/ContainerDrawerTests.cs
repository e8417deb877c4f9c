using Mirevale.Ui.Widgets.Lists;

namespace Mirevale.Tests.Ui.Widgets.Lists;

public class ContainerDrawerTests
{
    static readonly List<string> Deeds = [];

    class View : Component, IContainerItemDrawer<int>
    {
        int _item;

        public SceneObject RootObject => Object;

        public void Draw(int item) => Deeds.Add($"draw{_item = item}");

        public void Dispose() => Deeds.Add($"dispose{_item}");
    }

    class Drawer : ContainerDrawerBase<int, View>
    {
        protected override void OnInit() => Deeds.Add("init");

        protected override void OnDrawItem(int index, int item, View drawer) => Deeds.Add($"item{index}");

        protected override void OnDraw(List<int> items) => Deeds.Add($"all{items.Count}");
    }

    [Fact]
    public void Every_draw_makes_all_views_anew()
    {
        Loop.Begin();
        Deeds.Clear();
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
        Assert.Equal("init draw7 item0 draw8 item1 all2 dispose7 dispose8 draw9 item0 all1 dispose9 all0", string.Join(' ', Deeds));
    }
}
