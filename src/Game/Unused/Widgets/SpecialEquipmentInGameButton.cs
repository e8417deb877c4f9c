namespace Mirevale.Unused.Widgets;

/// <summary>The UI elements of a gadget's button.</summary>
public class SpecialEquipmentInGameButton
{
    public SceneObject buttonRoot, selectedButtonGroup, lockGroup;
    public Label usesCount;
    public string equipmentName = "";
}
