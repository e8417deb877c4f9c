namespace Mirevale.Ui.Screens.Kit;

/// <summary>Shows that a button is pressed.</summary>
public class ButtonLook : Component
{
    public MButton Button;

    /// <summary>The ground while it is pressed.</summary>
    public Sprite? Pressed;

    /// <summary>What else changes then.</summary>
    public Action<bool>? Press;

    Sprite? _usualSprite;

    protected override void OnCreated()
    {
        Press?.Invoke(false);
        Button.IsPressed.OnChanged += (_, _) => Show(Button.IsPressed.Value);   // what it did may have let go of it already
    }

    void Show(bool isPressed)
    {
        Image ground = Button.BackgroundImage!;
        if (Pressed != null && isPressed)
            (_usualSprite, ground.Sprite) = (ground.Sprite, Pressed);
        else if (Pressed != null && ground.Sprite == Pressed)   // unless it was given another ground meanwhile
            ground.Sprite = _usualSprite;
        Press?.Invoke(isPressed);
    }
}
