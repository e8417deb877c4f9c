namespace Mirevale.Maps.Commands;

/// <summary>Moves, rotates or scales objects.</summary>
public class EditCmd_Transform(IReadOnlyList<EditCmd_Transform.Entry> entries) : EditCommand
{
    readonly EngineLogger _log = new("EditCmd_Transform");

    /// <summary>An object's transforms before and after the command, in world space.</summary>
    public record Entry(UUID objectRef, TransformData startData, TransformData endData);

    public override void Do() => Apply(static entry => entry.endData);

    public override void Undo() => Apply(static entry => entry.startData);

    void Apply(Func<Entry, TransformData> selector)
    {
        foreach (Entry entry in entries)
        {
            if (Map.GetByRef(entry.objectRef) is not { } mapObject)
            {
                _log.Error($"Can't find object! {entry.objectRef}");
                continue;
            }
            TransformData data = selector(entry);
            Tween.Complete(mapObject.Object);
            data.Apply(mapObject.Object);
            mapObject.TData.Value = data;
        }
    }
}
