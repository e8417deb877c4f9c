namespace Mirevale.Menus.Store;

public class GameModificationDrawer : Component
{
    public Image Icon;
    public Label NameText;
}
