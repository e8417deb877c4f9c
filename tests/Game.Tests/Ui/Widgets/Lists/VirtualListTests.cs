using Mirevale.Ui.Screens.Kit;
using Mirevale.Ui.Widgets.Lists;

namespace Mirevale.Tests.Ui.Widgets.Lists;

public class VirtualListTests
{
    [Fact]
    public void Only_visible_rows_are_created()
    {
        Loop.Begin();
        int rowCount = 0;
        VirtualList<string> list = UiKit.VirtualList<string>(() =>
        {
            rowCount++;
            Label text = UiKit.Line();
            return new(UiKit.Entry([text]), item => text.Text = item);
        });
        Scenes.Active.Add(new("canvas") { new Canvas(), new SceneObject("page") { UiRect.At(Anchor.Center, new(500, 400)), new Column(), list.View.Object } });

        list.Draw([.. Enumerable.Range(0, 1000).Select(i => $"{i}")]);
        Assert.Equal("0 1 2 3", GetVisibleTexts());
        list.View.Position = Anchor.BottomLeft;
        Loop.Frame(1);
        Assert.Equal("996 997 998 999", GetVisibleTexts());
        Assert.InRange(rowCount, 5, 7);

        list.Draw(["only"]);
        Assert.Equal("only", GetVisibleTexts());
        list.Draw([]);
        Assert.Equal("", GetVisibleTexts());

        string GetVisibleTexts() => string.Join(' ', list.Object.Children
            .Where(row => Top(row) > Bottom(list.View.Object) && Bottom(row) < Top(list.View.Object))
            .OrderByDescending(Top).Select(row => row.GetInChildren<Label>()!.Text));
        static float Top(SceneObject obj) => obj.ToWorld(obj.Get<UiRect>()!.Rect.High).Y;
        static float Bottom(SceneObject obj) => obj.ToWorld(obj.Get<UiRect>()!.Rect.Low).Y;
    }

    [Theory]
    [InlineData(500, "0 1|2 3|4")]
    [InlineData(300, "0|1|2|3|4")]
    public void As_many_tiles_as_fit_are_placed_side_by_side(float width, string lines)
    {
        Loop.Begin();
        VirtualList<int> list = UiKit.VirtualList<int>(static () =>
        {
            Label text = UiKit.Line();
            return new(UiKit.Entry([text]), item => text.Text = $"{item}");
        });
        list.TileWidth = 200;
        Scenes.Active.Add(new("canvas") { new Canvas(), new SceneObject("page") { UiRect.At(Anchor.Center, new(width, 600)), new Column(), list.View.Object } });
        list.Draw([.. Enumerable.Range(0, 5)]);
        Loop.Frame(1);
        Assert.Equal(lines, string.Join('|', list.Object.Children.GroupBy(static tile => tile.ToWorld(default).Y).OrderByDescending(static line => line.Key)
            .Select(static line => string.Join(' ', line.OrderBy(static tile => tile.ToWorld(default).X).Select(static tile => tile.GetInChildren<Label>()!.Text)))));
    }
}
