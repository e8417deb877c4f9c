namespace Mirevale.Ui.Screens.Kit;

/// <summary>Shows texts of up to two lines in bold, and longer ones in regular type, which is easier to read.</summary>
public class BodyTextStyle : Component
{
    const float MaxBoldHeight = 3.4f;   // in font sizes; between two and three lines

    public Label Text;

    (string Text, float Width) _measured;

    protected override void OnLateFrame()
    {
        (string, float Width) current = (Text.Text, Get<UiRect>()!.Size.X);
        if (current == _measured)
            return;
        _measured = current;
        Text.Bold = true;
        Text.Bold = Text.HeightFor(current.Width) < MaxBoldHeight * Text.FontSize;
    }
}
