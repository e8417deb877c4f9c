namespace Mirevale.Ui.Widgets.Buttons;

public class InGameStuntButton : Component
{
    public MButton Button;
    public Image StuntImage;
}
