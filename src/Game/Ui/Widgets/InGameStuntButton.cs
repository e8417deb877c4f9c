namespace Mirevale.Ui.Widgets;

public class InGameStuntButton : Component
{
    public MButton Button;
    public Image StuntImage;
}
