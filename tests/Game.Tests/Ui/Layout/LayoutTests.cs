using Mirevale.Ui.Layout;
using Mirevale.Unused.Widgets;

namespace Mirevale.Tests.Ui.Layout;

public class LayoutTests
{
    /// <summary>A high-resolution screen with notches on the left and at the top.</summary>
    class NotchedHost : BareHost
    {
        public NotchedHost() => Size = new(2560, 1440);

        public override Box SafeArea => new(new(100, 0), new(2560, 1396));
    }

    [Theory]
    [InlineData(Axis2D.Horizontal, 3, 1, 260, 260)]
    [InlineData(Axis2D.Horizontal, 4, 0.5f, 192.5f, 96.25f)]
    [InlineData(Axis2D.Vertical, 2, 2, 388, 194)]
    [InlineData(Axis2D.Horizontal, 0, 1, 810, 810)]
    public void Grid_cells_fill_the_available_space(Axis2D axis, int count, float aspect, float width, float height)
    {
        Loop.Begin();
        var grid = new Grid { Spacing = new(10), Padding = new(4, 2, 4, 2) };
        UiRect view = UiRect.At(Anchor.Center, new(810, 404));
        var fitter = new GridLayoutFitter { Axis = axis, Count = count, Aspect = aspect, Group = grid, ViewContainer = view };
        Scenes.Active.Add(new("canvas") { new Canvas(), new SceneObject("grid") { view, grid, fitter } });
        Loop.Frame(1);
        Assert.Equal(new(width, height), grid.Cell);
    }

    [Fact]
    public void Only_backgrounds_extend_beyond_the_safe_area()
    {
        Loop.Begin(new NotchedHost());
        UiRect inside = UiRect.Fill(), background = UiRect.Fill();
        Scenes.Active.Add(new("canvas") { new Canvas(), new SceneObject("screen") { inside, new UISafeArea(), new SceneObject("background") { background, new UISafeAreaIgnore() } } });
        Loop.Frame(2);
        Assert.Equal((new Vector2(50, 0), new Vector2(0, -22)), (inside.OffsetLow, inside.OffsetHigh));
        Assert.Equal(new(1230, 698), inside.Size);
        Assert.Equal(new(1280, 720), background.Size);
    }

    [Fact]
    public void Elements_can_be_resized_to_contain_others()
    {
        Loop.Begin();
        UiRect root = UiRect.At(Anchor.Center, new(100)), ignored = UiRect.At(Anchor.Top, new(50, 40));
        UiRect low = UiRect.At(Anchor.Center, new(50, 40), new(0, -100)), high = UiRect.At(Anchor.Center, new(50, 40), new(0, 100));
        var fitter = new UIContentSizeFitter { Axis = Axis2D.Vertical, Root = root, Padding = new() { Left = 5, Top = 10 }, IncludeList = [low, high, ignored], IgnoreList = [ignored] };
        Scenes.Active.Add(new("canvas") { new Canvas(), new SceneObject("root") { root, fitter }, new SceneObject("low") { low }, new SceneObject("high") { high }, new SceneObject("ignored") { ignored } });
        fitter.FitSizeToChildren();
        Assert.Equal(new(105, 250), root.Size);
        fitter.IncludeList.Clear();
        fitter.FitSizeToChildren();
        Assert.Equal(10.01f, root.Size.Y, 0.001f);
    }
}
