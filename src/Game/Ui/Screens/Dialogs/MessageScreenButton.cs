namespace Mirevale.Ui.Screens.Dialogs;

public class MessageScreenButton : Component
{
    public MButton Button;
    public Image BackgroundImage;
    public Label Text;
}
