namespace Mirevale.Maps.Properties;

/// <summary>A property of a map object, or one of a map's rules, that the player can edit.</summary>
public abstract class Property(string name) : ITagSerializable
{
    public static readonly Func<bool> ShouldDisplayTrue = static () => true, ShouldDisplayFalse = static () => false;

    /// <summary>Returns whether the editor should currently show the property.</summary>
    public Func<bool> ShouldDisplayInEditor = ShouldDisplayTrue;

    public event Action<Property, EditStage>? OnEdit;

    /// <summary>The name used in map files and localisation keys.</summary>
    public string Name => name;
    public string NameLKey = $"Property.Name.{name}";   // localisation key of the name shown to players

    public bool Display => ShouldDisplayInEditor();

    public abstract Type PropertyValueType { get; }

    public abstract object? GetValue();

    public abstract void SetValue(object? value);

    public abstract void Write(TagCompound compound);

    public abstract void Read(TagCompound compound);

    public void InvokeOnEditEvent(EditStage stage) => OnEdit?.Invoke(this, stage);
}
