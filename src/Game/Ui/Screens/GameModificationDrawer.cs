namespace Mirevale.Ui.Screens;

public class GameModificationDrawer : Component
{
    public Image Icon;
    public Label NameText;
}
