using Mirevale.Maps.Objects;

namespace Mirevale.Maps.Commands;

/// <summary>Moves, turns or scales objects.</summary>
public class EditCmd_Transform(IReadOnlyList<EditCmd_Transform.Entry> entries) : EditCommand
{
    /// <summary>In the world.</summary>
    public record Entry(UUID objectRef, TransformData startData, TransformData endData);

    /// <summary>Whom it moves in place of those that the entries name.</summary>
    public IReadOnlyList<UUID>? CustomObjectRefsSource { get; init; }

    public override void Do() => Apply(static entry => entry.endData);

    public override void Undo() => Apply(static entry => entry.startData);

    void Apply(Func<Entry, TransformData> choose)
    {
        for (int i = 0; i < entries.Count; i++)
        {
            UUID id = CustomObjectRefsSource?[i] ?? entries[i].objectRef;
            if (Map.GetByRef(id) is not { } o)
            {
                EngineLog.Error($"Can't find object! {id}");
                continue;
            }
            TransformData data = choose(entries[i]);
            Tween.Complete(o.Object);
            data.Apply(o.Object);
            o.TData.Value = data;
        }
    }
}
