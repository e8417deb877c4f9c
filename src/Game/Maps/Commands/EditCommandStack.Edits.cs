using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;

namespace Mirevale.Maps.Commands;

/// <summary>Edits of properties. All that happens in one bracket is one step, however many objects it touches and whatever follows from it.</summary>
public partial class EditCommandStack
{
    /// <summary>The objects that the open bracket has touched, as they were.</summary>
    OrderedDictionary<UUID, byte[]>? _originalStates;
    int _editDepth;

    /// <summary>Brackets nest, and only the outermost makes a step. An edit outside any has its own.</summary>
    public IDisposable BeginEdit()
    {
        EnterEdit();
        OrderedDictionary<UUID, byte[]>? edit = _originalStates;
        return new DisposableAction(() =>
        {
            if (edit == _originalStates && edit != null)
                ExitEdit();
            edit = null;
        });
    }

    /// <summary>For every object of the map.</summary>
    internal void OnEdit(MapObject o, EditStage stage)
    {
        if (stage == EditStage.Start)
        {
            EnterEdit();
            if (!_originalStates!.ContainsKey(o.Id))
                _originalStates.Add(o.Id, Serialize(o));
        }
        else if (_originalStates != null)
            ExitEdit();
    }

    void EnterEdit()
    {
        _originalStates ??= [];
        _editDepth++;
    }

    void ExitEdit()
    {
        if (--_editDepth == 0)
            CommitEdit();
    }

    /// <summary>Keeps what differs from before. If nothing does, there is no step.</summary>
    void CommitEdit()
    {
        if (_originalStates is not { } originalStates)
            return;
        (_originalStates, _editDepth) = (null, 0);
        var step = new EditCommandTransaction();
        foreach ((UUID id, byte[] before) in originalStates)
            if (Map.inst!.GetByRef(id) is { } o && Serialize(o) is var after && !after.AsSpan().SequenceEqual(before))
                step.Add(new EditCmd_EditData(id, before, after));
        if (!step.IsEmpty)
            Push(step);
    }

    static byte[] Serialize(MapObject o) => TagUtils.ToBytes(o.ToTag(), compress: false);
}
