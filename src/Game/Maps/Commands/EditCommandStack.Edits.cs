using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;

namespace Mirevale.Maps.Commands;

/// <summary>Handles property edits. All changes made during an edit become a single undo step, however many objects they affect.</summary>
public partial class EditCommandStack
{
    /// <summary>The original states of the objects changed by the current edit.</summary>
    OrderedDictionary<UUID, byte[]>? _originalStates;
    int _editDepth;

    /// <summary>Begins an edit that ends when the returned object is disposed. Edits can be nested, but only the outermost one becomes an undo step.</summary>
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

    /// <summary>Called before and after an edit to a property of any object in the map.</summary>
    internal void OnEdit(MapObject mapObject, EditStage stage)
    {
        if (stage == EditStage.Start)
        {
            EnterEdit();
            if (!_originalStates!.ContainsKey(mapObject.Id))
                _originalStates.Add(mapObject.Id, Serialize(mapObject));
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

    /// <summary>Adds an undo step for the objects that have changed, if any.</summary>
    void CommitEdit()
    {
        if (_originalStates is not { } originalStates)
            return;
        (_originalStates, _editDepth) = (null, 0);
        var step = new EditCommandTransaction();
        foreach ((UUID id, byte[] originalState) in originalStates)
            if (Map.inst!.GetByRef(id) is { } mapObject && Serialize(mapObject) is var currentState && !currentState.AsSpan().SequenceEqual(originalState))
                step.Add(new EditCmd_EditData(id, originalState, currentState));
        if (!step.IsEmpty)
            Push(step);
    }

    static byte[] Serialize(MapObject mapObject) => TagUtils.ToBytes(mapObject.ToTag(), compress: false);
}
