namespace Mirevale.Ui.Widgets.Buttons;

public class InGameStuntButton : Component
{
    public MButton Button;
    public Image StuntImage;

    /// <summary>The cap of the key, which plays one stunt after the other.</summary>
    public UiGroup Key;
}
