namespace Mirevale.Ui.Screens.Kit;

/// <summary>Shows that a button is pressed, and lights it up under a pointer that could press it.</summary>
public class ButtonLook : Component, IPointerEnter, IPointerExit
{
    static readonly Values Lit = new();

    public MButton Button;

    /// <summary>The ground while it is pressed.</summary>
    public Sprite? Pressed;

    /// <summary>What else changes then.</summary>
    public Action<bool>? Press;

    Shader? _usualShader;
    Sprite? _usualSprite;

    static ButtonLook() => Lit.Set("_Light", 0.12f);

    Image Ground => Button.BackgroundImage!;

    public void OnPointerEnter(UiPointer? pointer)
    {
        _usualShader = Ground.Shader;
        Ground.Shader ??= Assets.Get<Shader>("UI/Light");
        Ground.Values = Lit;
    }

    public void OnPointerExit(UiPointer? pointer) => Darken();

    protected override void OnCreated()
    {
        Press?.Invoke(false);
        Button.IsPressed.OnChanged += (_, isPressed) => Show(isPressed);
    }

    protected override void OnDisabled() => Darken();

    void Darken()
    {
        if (Ground.Values != Lit)
            return;
        Ground.Shader = _usualShader;
        Ground.Values = null;
    }

    void Show(bool isPressed)
    {
        if (Pressed != null && isPressed)
            (_usualSprite, Ground.Sprite) = (Ground.Sprite, Pressed);
        else if (Pressed != null)
            Ground.Sprite = _usualSprite;
        Press?.Invoke(isPressed);
    }
}
