using Mirevale.Ui.Layout;

namespace Mirevale.Workshop.Gallery;

/// <summary>The title of a group and its tiles, which fill its width.</summary>
public class MapGalleryGroupView : Component
{
    const float TitleHeight = 34;

    public GridLayoutFitter GridFitter;
    public SceneObject Container;

    GroupShape _shape;

    int Columns => App.IsPortrait ? _shape.UprightColumns : _shape.Columns;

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
        var whole = new SceneObject("group") { view, new Column { Spacing = 4 }, new LayoutSize(width: 0) { Flexible = group.Shape.Share } };
        if (group.GroupName != "")
            Say(UiKit.Heading().Sized(height: TitleHeight), group.GroupName);
        if (group.Maps.Count == 0)
            Say(UiKit.Notice().Sized(height: 168), group.PlaceholderText);
        whole.Add(view.Container);
        return view;

        void Say(Label label, string text)
        {
            label.Text = text;
            whole.Add(label.Object);
        }
    }
}
