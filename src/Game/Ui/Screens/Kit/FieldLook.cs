namespace Mirevale.Ui.Screens.Kit;

/// <summary>Shows which field gets what is typed.</summary>
public class FieldLook : Component
{
    public TextField Field;
    public Image Ground;
    public Sprite Usual;
    public Sprite Edited;

    /// <summary>Says that something is right or wrong with the text.</summary>
    public Sprite? Verdict;

    protected override void OnLateFrame() => Ground.Sprite = Verdict ?? (Field.IsFocused ? Edited : Usual);
}
