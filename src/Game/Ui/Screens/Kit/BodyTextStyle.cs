namespace Mirevale.Ui.Screens.Kit;

/// <summary>Shows text of up to two lines in bold, and longer text in regular type, which is easier to read.</summary>
public class BodyTextStyle : Component
{
    const float MaxBoldHeight = 3.4f;   // in multiples of the font size; between two and three lines

    public Label Text;

    (string Text, float Width) _lastMeasured;

    protected override void OnLateFrame()
    {
        (string, float Width) current = (Text.Text, Get<UiRect>()!.Size.X);
        if (current == _lastMeasured)
            return;
        _lastMeasured = current;
        Text.Bold = true;
        Text.Bold = Text.HeightFor(current.Width) < MaxBoldHeight * Text.FontSize;
    }
}
