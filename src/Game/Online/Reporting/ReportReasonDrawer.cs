namespace Mirevale.Online.Reporting;

/// <summary>A button for selecting the reason for a report.</summary>
public class ReportReasonDrawer : Component
{
    public Label Text;
    public MButton Button;
    public SceneObject Selected;   // only visible while selected

    /// <summary>Despite their names, <see cref="SelectedColor"/> is for reasons that aren't selected, and <see cref="NormalColor"/> for those that are.</summary>
    public Color SelectedColor = Palette.Grey, NormalColor = Palette.Violet;
    public ReportReason Reason;

    public void Draw(bool isSelected)
    {
        Selected.Active = isSelected;
        Button.SetBackgroundColor(isSelected ? NormalColor : SelectedColor);
    }

    internal static SceneObject Build()
    {
        var drawer = new ReportReasonDrawer { Button = UiKit.Button().AsSwitch(), Selected = UiKit.SelectionHighlight() };
        drawer.Text = drawer.Button.Text!;
        drawer.Button.Root.Object.Add(drawer.Selected).SiblingIndex = 0;
        drawer.Button.Object.Add(drawer);
        return drawer.Button.Object;
    }
}
