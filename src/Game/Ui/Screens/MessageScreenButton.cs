namespace Mirevale.Ui.Screens;

public class MessageScreenButton : Component
{
    public MButton Button;
    public Image BackgroundImage;
    public Label Text;
}
