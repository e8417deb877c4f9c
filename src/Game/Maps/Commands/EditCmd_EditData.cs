namespace Mirevale.Maps.Commands;

/// <summary>An edit of an object's properties. Stores the object as bytes, because a long undo history would use too much memory otherwise.</summary>
public class EditCmd_EditData(UUID objectRef, byte[] oldData, byte[] newData) : EditCommand
{
    public override void Do() => Restore(newData);

    public override void Undo() => Restore(oldData);

    void Restore(byte[] data) => Map.GetByRef(objectRef)?.ResetFromTag(TagUtils.FromBytes(data));
}
