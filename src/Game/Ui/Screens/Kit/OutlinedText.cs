namespace Mirevale.Ui.Screens.Kit;

/// <summary>Text with an outline that keeps it readable in front of a scene.</summary>
public class OutlinedText : Component
{
    public Label Text;
    public Label[] OutlineLabels;   // copies of the text, shifted in all directions

    public OutlinedText Centered()
    {
        foreach (Label text in OutlineLabels.Append(Text))
            text.Centered();
        return this;
    }

    protected override void OnLateFrame()
    {
        foreach (Label outline in OutlineLabels)
            outline.Text = Text.Text;
    }
}
