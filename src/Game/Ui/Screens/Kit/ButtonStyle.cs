namespace Mirevale.Ui.Screens.Kit;

/// <summary>Shows that a button is pressed.</summary>
public class ButtonStyle : Component
{
    public MButton Button;

    /// <summary>The ground while it is pressed.</summary>
    public Sprite? PressedSprite;

    /// <summary>What else changes then.</summary>
    public Action<bool>? PressedChanged;

    Sprite? _normalSprite;

    protected override void OnCreated()
    {
        PressedChanged?.Invoke(false);
        Button.IsPressed.OnChanged += (_, _) => Show(Button.IsPressed.Value);   // what it did may have let go of it already
    }

    void Show(bool isPressed)
    {
        Image ground = Button.BackgroundImage!;
        if (PressedSprite != null && isPressed)
            (_normalSprite, ground.Sprite) = (ground.Sprite, PressedSprite);
        else if (PressedSprite != null && ground.Sprite == PressedSprite)   // unless it was given another ground meanwhile
            ground.Sprite = _normalSprite;
        PressedChanged?.Invoke(isPressed);
    }
}
