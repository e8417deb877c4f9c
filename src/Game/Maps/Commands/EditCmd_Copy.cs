using Mirevale.Maps.Objects;

namespace Mirevale.Maps.Commands;

/// <summary>Puts a copy on each object, and selects the copies.</summary>
public class EditCmd_Copy(IEnumerable<UUID> sources) : EditCommand
{
    readonly (UUID Source, UUID Copy)[] _pairs = [.. sources.Select(static source => (source, UUID.New()))];

    public IReadOnlyList<UUID> CopiedObjectRefs => [.. _pairs.Select(static pair => pair.Copy)];

    public override void Do()
    {
        var copies = new List<MapObject>();
        foreach ((UUID source, UUID copy) in _pairs)
        {
            if (Map.GetByRef(source) is not { } original)
                continue;
            TagCompound compound = original.ToTag();
            compound.SetUUID("UUID", copy);
            copies.Add(Map.CreateObject_FromTag(compound)!);
        }
        Map.SelectObjects(copies);
    }

    public override void Undo() => Remove(CopiedObjectRefs);
}
