namespace Mirevale.Hud.Widgets;

public class LevelObjectiveView : Component
{
    public UiRect Root;
    public Image Icon;
    public Label Text;
}
