namespace Mirevale.Maps.Commands;

/// <summary>An object before and after an edit of its properties. Kept as bytes, or a long history would fill the memory.</summary>
public class EditCmd_EditData(UUID objectRef, byte[] oldData, byte[] newData) : EditCommand
{
    public override void Do() => Restore(newData);

    public override void Undo() => Restore(oldData);

    void Restore(byte[] data) => Map.GetByRef(objectRef)?.ResetFromTag(TagUtils.FromBytes(data));
}
