namespace Mirevale.Ui.Screens.Kit;

/// <summary>Lets a button sink under the pointer that presses it, and light up under one that doesn't.</summary>
public class ButtonLook : Component, IPointerEnter, IPointerExit
{
    static readonly Values Lit = new();

    public MButton Button;
    public Row Content;

    /// <summary>Beside the content.</summary>
    public float Sides = 24;

    Sprite? _normal;

    public void OnPointerEnter(UiPointer pointer) => Button.BackgroundImage!.Values = Lit;

    public void OnPointerExit(UiPointer pointer) => Button.BackgroundImage!.Values = null;

    protected override void OnCreated()
    {
        Place(isPressed: false);
        Button.IsPressed.OnChanged += (_, isPressed) => Sink(isPressed);
    }

    protected override void OnDisabled() => OnPointerExit(null!);

    void Sink(bool isPressed)
    {
        Image face = Button.BackgroundImage!;
        if (isPressed)
            (_normal, face.Sprite) = (face.Sprite, Assets.Get<Sprite>("Sprites/UI/Button_1_Pressed"));
        else
            face.Sprite = _normal;
        Place(isPressed);
    }

    void Place(bool isPressed) => Content.Padding = isPressed ? new(Sides, 0, Sides, 10) : new(Sides, 8, Sides, 0);

    static ButtonLook() => Lit.Set("_Light", 0.15f);
}
