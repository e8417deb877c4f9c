using Mirevale.Maps.Objects;

namespace Mirevale.Maps.Commands;

/// <summary>Makes objects of what was copied, moved by so much, and selects them. They refer to the same others as before.</summary>
public class EditCmd_Paste(IEnumerable<TagCompound> objects, Vector2 offset) : EditCommand
{
    readonly TagCompound[] _objects = [.. objects.Select(o => PrepareCopy((TagCompound)o.Copy(), offset))];

    public IEnumerable<UUID> CopiedObjectRefs => _objects.Select(static o => o.GetUUID("UUID"));

    public override void Do()
    {
        List<MapObject> copies = [.. _objects.Select(Map.CreateObject_FromTag).OfType<MapObject>()];
        copies.ForEach(static o => o.OnCopied());
        Map.SelectObjects(copies);
    }

    public override void Undo() => Remove(CopiedObjectRefs);

    /// <summary>With an id of its own, which a redo keeps. What was cut takes its old one along, so whoever refers to it finds it again.</summary>
    static TagCompound PrepareCopy(TagCompound o, Vector2 offset)
    {
        if (Map.GetByRef(o.GetUUID("UUID")) != null)
            o.SetUUID("UUID", UUID.New());
        o.SetVector2("Pos", o.GetVector2("Pos") + offset);
        return o;
    }
}
