using Mirevale.Maps.Objects;

namespace Mirevale.Maps.Commands;

/// <summary>Pastes copied objects at an offset and selects them. Their references to other objects stay the same.</summary>
public class EditCmd_Paste(IEnumerable<TagCompound> objects, Vector2 offset) : EditCommand
{
    readonly TagCompound[] _objects = [.. objects.Select(item => PrepareCopy((TagCompound)item.Copy(), offset))];

    public IEnumerable<UUID> CopiedObjectRefs => _objects.Select(static item => item.GetUUID("UUID"));

    public override void Do()
    {
        List<MapObject> copies = [.. _objects.Select(Map.CreateObject_FromTag).OfType<MapObject>()];
        copies.ForEach(static item => item.OnCopied());
        Map.SelectObjects(copies);
    }

    public override void Undo() => Remove(CopiedObjectRefs);

    /// <summary>Gives the copy its own ID, which stays the same if the command is redone. Objects that were cut keep their old ID, so references to them work again.</summary>
    static TagCompound PrepareCopy(TagCompound objectData, Vector2 offset)
    {
        if (Map.GetByRef(objectData.GetUUID("UUID")) != null)
            objectData.SetUUID("UUID", UUID.New());
        objectData.SetVector2("Pos", objectData.GetVector2("Pos") + offset);
        return objectData;
    }
}
