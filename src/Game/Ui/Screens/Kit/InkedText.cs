namespace Mirevale.Ui.Screens.Kit;

/// <summary>Writes a text over the world, where it needs an outline to be read.</summary>
public class InkedText : Component
{
    public Label Text;

    /// <summary>Around it.</summary>
    public Label[] Ink;

    public InkedText Centered()
    {
        foreach (Label text in Ink.Append(Text))
            text.Centered();
        return this;
    }

    protected override void OnLateFrame()
    {
        foreach (Label ink in Ink)
            ink.Text = Text.Text;
    }
}
