namespace Mirevale.DevTools.Sticks;

/// <summary>Marks the position at which the stick editor lays out the limb with the same name as this object.</summary>
public class StickEditorLimbPoint : Component;
