namespace Mirevale.Ui.Widgets.Buttons;

public class InGameStuntButton : Component
{
    public MButton Button;
    public Image StuntImage;
    public UiGroup Key;   // shows the key that plays the stunts in turn
}
