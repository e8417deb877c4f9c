namespace Mirevale.Maps.Commands;

/// <summary>An object before and after an edit of its properties.</summary>
public class EditCmd_EditData(UUID objectRef, TagCompound oldData, TagCompound newData) : EditCommand
{
    public override void Do() => Map.GetByRef(objectRef)?.ResetFromTag(newData);

    public override void Undo() => Map.GetByRef(objectRef)?.ResetFromTag(oldData);
}
