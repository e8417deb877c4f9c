namespace Mirevale.Ui.Screens.Kit;

/// <summary>Changes how a button looks while it is pressed.</summary>
public class ButtonStyle : Component
{
    public MButton Button;
    public Sprite? PressedSprite;   // the background while pressed
    public Action<bool>? PressedChanged;   // for any other visual changes

    Sprite? _normalSprite;

    protected override void OnCreated()
    {
        PressedChanged?.Invoke(false);
        Button.IsPressed.OnChanged += (_, _) => Show(Button.IsPressed.Value);   // the click handler may have released the button by now
    }

    void Show(bool isPressed)
    {
        Image background = Button.BackgroundImage!;
        if (PressedSprite != null && isPressed)
            (_normalSprite, background.Sprite) = (background.Sprite, PressedSprite);
        else if (PressedSprite != null && background.Sprite == PressedSprite)   // unless the background was replaced in the meantime
            background.Sprite = _normalSprite;
        PressedChanged?.Invoke(isPressed);
    }
}
