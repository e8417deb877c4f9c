namespace Mirevale.Maps.Objects.Components;

/// <summary>An extra component in a map file. The game doesn't use these yet, but preserves them when it saves the map.</summary>
public abstract class MapObjectComponent : ITagSerializable
{
    public abstract MapObjectComponentType ComponentType { get; }

    /// <summary>Creates a component, or returns null if its type has no class.</summary>
    public static MapObjectComponent? Create(MapObjectComponentType type) => type switch
    {
        MapObjectComponentType.HingeJoint => new C_HingeJoint(),
        MapObjectComponentType.FixedJoint => new C_FixedJoint(),
        _ => null,
    };

    public virtual void Write(TagCompound compound) => compound.SetEnum("Type", ComponentType);

    public virtual void Read(TagCompound compound)
    {
    }
}
