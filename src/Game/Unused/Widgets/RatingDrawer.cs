using System.Globalization;

namespace Mirevale.Unused.Widgets;

public class RatingDrawer : Component
{
    public Label Text;

    public void Draw(RatingData data) => Text.Text = data.Value.ToString("F1", CultureInfo.InvariantCulture);
}
