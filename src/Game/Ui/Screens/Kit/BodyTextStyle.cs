namespace Mirevale.Ui.Screens.Kit;

/// <summary>Writes a short text in bold, and one of three lines or more in regular type, which is easier to read.</summary>
public class BodyTextStyle : Component
{
    /// <summary>In font sizes: between the heights of two lines and of three.</summary>
    const float MaxBoldHeight = 3.4f;

    public Label Text;

    (string Text, float Width) _measured;

    protected override void OnLateFrame()
    {
        (string, float Width) now = (Text.Text, Get<UiRect>()!.Size.X);
        if (now == _measured)
            return;
        _measured = now;
        Text.Bold = true;
        Text.Bold = Text.HeightFor(now.Width) < MaxBoldHeight * Text.FontSize;
    }
}
