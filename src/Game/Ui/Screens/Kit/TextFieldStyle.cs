namespace Mirevale.Ui.Screens.Kit;

/// <summary>Shows which field gets what is typed.</summary>
public class TextFieldStyle : Component
{
    public TextField Field;
    public Image Background;
    public Sprite NormalSprite;
    public Sprite FocusedSprite;

    /// <summary>Says that something is right or wrong with the text.</summary>
    public Sprite? ValidationSprite;

    protected override void OnLateFrame() => Background.Sprite = ValidationSprite ?? (Field.IsFocused ? FocusedSprite : NormalSprite);
}
