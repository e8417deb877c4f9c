namespace Mirevale.Online.Reporting;

/// <summary>A reason that can be chosen.</summary>
public class ReportReasonDrawer : Component
{
    public Label Text;
    public MButton Button;

    /// <summary>The mark of a chosen one.</summary>
    public SceneObject Selected;

    /// <summary>The first is the ground of those that are still to be chosen.</summary>
    public Color SelectedColor = Palette.Grey, NormalColor = Palette.Violet;
    public ReportReason Reason;

    public void Draw(bool isSelected)
    {
        Selected.Active = isSelected;
        Button.SetBackgroundColor(isSelected ? NormalColor : SelectedColor);
    }

    internal static SceneObject Build()
    {
        var drawer = new ReportReasonDrawer { Button = UiKit.Button(), Selected = UiKit.SelectionHighlight() };
        drawer.Text = drawer.Button.Text!;
        drawer.Button.Root.Object.Add(drawer.Selected).SiblingIndex = 0;
        drawer.Button.Object.Add(drawer);
        return drawer.Button.Object;
    }
}
