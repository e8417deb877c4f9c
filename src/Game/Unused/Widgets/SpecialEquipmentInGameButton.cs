namespace Mirevale.Unused.Widgets;

/// <summary>What is seen of the button of one gadget.</summary>
public class SpecialEquipmentInGameButton
{
    public SceneObject buttonRoot, selectedButtonGroup, lockGroup;
    public Label usesCount;
    public string equipmentName = "";
}
