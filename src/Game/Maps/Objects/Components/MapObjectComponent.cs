namespace Mirevale.Maps.Objects.Components;

/// <summary>An addition to a map object. Map files may carry some: they are kept and written back.</summary>
public abstract class MapObjectComponent : ITagSerializable
{
    public abstract MapObjectComponentType ComponentType { get; }

    /// <summary>Null for a type without a class.</summary>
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
