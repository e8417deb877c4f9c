namespace Mirevale.Ui.Screens.Kit;

/// <summary>Highlights a text field while it has the focus.</summary>
public class TextFieldStyle : Component
{
    public TextField Field;
    public Image Background;
    public Sprite NormalSprite;
    public Sprite FocusedSprite;
    public Sprite? ValidationSprite;   // marks the text as valid or invalid

    protected override void OnLateFrame() => Background.Sprite = ValidationSprite ?? (Field.IsFocused ? FocusedSprite : NormalSprite);
}
