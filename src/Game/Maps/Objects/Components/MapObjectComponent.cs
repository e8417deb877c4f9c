namespace Mirevale.Maps.Objects.Components;

/// <summary>An extra part of a map object. The game has no use for these yet, but preserves those it finds in map files.</summary>
public abstract class MapObjectComponent : ITagSerializable
{
    public abstract MapObjectComponentType ComponentType { get; }

    /// <summary>Creates a component, or returns null if there's no class for its type.</summary>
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
