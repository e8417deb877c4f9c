namespace Mirevale.Ui.Screens.Kit;

/// <summary>Shows which field gets what is typed.</summary>
public class FieldLook : Component
{
    public TextField Field;
    public Image Ground;
    public Sprite Usual;
    public Sprite Edited;

    protected override void OnLateFrame() => Ground.Sprite = Field.IsEdited ? Edited : Usual;
}
