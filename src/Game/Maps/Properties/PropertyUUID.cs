using Mirevale.Maps.Objects;

namespace Mirevale.Maps.Properties;

/// <summary>A reference to another object in the map. If there's no list of allowed types, it can be any object.</summary>
public class PropertyUUID(string name, UUID value, IReadOnlyList<MapObjectType>? allowedTypes = null) : Property<UUID>(name, value)
{
    public IReadOnlyList<MapObjectType>? AllowedTypes => allowedTypes;

    public override void Write(TagCompound compound) => compound.SetUUID(ValueKey, Value);

    public override void Read(TagCompound compound) => SetValueWithoutNotification(compound.GetUUID(ValueKey, Value));

    protected override void ValidateValue(ref UUID value)
    {
        if (allowedTypes != null && Map.inst != null && (Map.inst.GetByRef(value) is not { } target || !allowedTypes.Contains(target.Info.Type)))
            value = UUID.Empty;
    }
}
