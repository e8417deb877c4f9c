namespace Mirevale.Maps.Properties;

/// <summary>Something about a map object that the player can change.</summary>
public abstract class Property(string name) : ITagSerializable
{
    public static readonly Func<bool> ShouldDisplayTrue = static () => true, ShouldDisplayFalse = static () => false;

    /// <summary>Whether the player sees it at the moment.</summary>
    public Func<bool> ShouldDisplayInEditor = ShouldDisplayTrue;

    public event Action<Property, EditStage>? OnEdit;

    /// <summary>Map files know it by its name, and so do texts.</summary>
    public string Name => name;

    /// <summary>The key of what the player reads.</summary>
    public string NameLKey = $"Property.Name.{name}";

    public bool Display => ShouldDisplayInEditor();

    public abstract Type PropertyValueType { get; }

    public abstract object? GetValue();

    public abstract void SetValue(object? value);

    public abstract void Write(TagCompound compound);

    public abstract void Read(TagCompound compound);

    public void InvokeOnEditEvent(EditStage stage) => OnEdit?.Invoke(this, stage);
}
