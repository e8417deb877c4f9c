namespace Mirevale.Ui.Screens.Kit;

/// <summary>Writes a text over the world, where it needs an outline to be read.</summary>
public class OutlinedText : Component
{
    public Label Text;

    /// <summary>Around it.</summary>
    public Label[] OutlineLabels;

    public OutlinedText Centered()
    {
        foreach (Label text in OutlineLabels.Append(Text))
            text.Centered();
        return this;
    }

    protected override void OnLateFrame()
    {
        foreach (Label ink in OutlineLabels)
            ink.Text = Text.Text;
    }
}
