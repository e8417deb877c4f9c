namespace Mirevale.Editor;

/// <summary>Shows one kind of value.</summary>
public abstract class FieldView : Component;
