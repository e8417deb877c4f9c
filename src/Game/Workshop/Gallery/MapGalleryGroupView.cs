using Mirevale.Ui.Layout;

namespace Mirevale.Workshop.Gallery;

/// <summary>A group of maps with a title. Its tiles are sized to fill the available width.</summary>
public class MapGalleryGroupView : Component
{
    const float TitleHeight = 34;

    public GridLayoutFitter GridFitter;
    public SceneObject Container;

    GroupShape _shape;

    int Columns => App.IsPortrait ? _shape.PortraitColumns : _shape.Columns;

    protected override void OnFrame()
    {
        if (GridFitter.Count == Columns)
            return;
        GridFitter.Count = Columns;
        GridFitter.Fit();
    }

    internal static MapGalleryGroupView Build(GroupModel group)
    {
        UiRect rect = UiRect.Fill();
        var grid = new Grid { Spacing = new(12) };
        var view = new MapGalleryGroupView { _shape = group.Shape };
        view.GridFitter = new() { Group = grid, ViewContainer = rect, Count = view.Columns, Aspect = group.Shape.Aspect, SmallPadding = 0 };
        view.Container = new("tiles") { rect, grid, view.GridFitter };
        var root = new SceneObject("group") { view, new Column { Spacing = 4 }, new LayoutSize(width: 0) { Flexible = group.Shape.Weight } };
        if (group.GroupName != "")
            AddText(UiKit.Heading().Sized(height: TitleHeight), group.GroupName);
        if (group.Maps.Count == 0)
            AddText(UiKit.Notice().Sized(height: 168), group.PlaceholderText);
        root.Add(view.Container);
        return view;

        void AddText(Label label, string text)
        {
            label.Text = text;
            root.Add(label.Object);
        }
    }
}
