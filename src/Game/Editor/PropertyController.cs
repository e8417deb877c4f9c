namespace Mirevale.Editor;

/// <summary>Edits one kind of property.</summary>
public abstract class PropertyController : Component;
