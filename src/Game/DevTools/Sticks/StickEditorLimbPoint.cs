namespace Mirevale.DevTools.Sticks;

/// <summary>Marks where to lay out the limb with the same name as this object.</summary>
public class StickEditorLimbPoint : Component;
