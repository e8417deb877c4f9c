namespace Mirevale.DevTools.Sticks;

/// <summary>Here lies the limb whose name its object has.</summary>
public class StickEditorLimbPoint : Component;
