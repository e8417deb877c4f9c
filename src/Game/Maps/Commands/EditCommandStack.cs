namespace Mirevale.Maps.Commands;

/// <summary>A map's undo and redo history.</summary>
public partial class EditCommandStack(int maxSize)
{
    readonly List<EditCommandTransaction> _undo = [], _redo = [];   // newest last

    /// <summary>Raised for each change to the map, including undo and redo. For new commands, this can be just before they run.</summary>
    public event Action? OnChanged;

    public MReactiveProperty<int> UndoCount { get; } = new(0);
    public MReactiveProperty<int> RedoCount { get; } = new(0);

    /// <summary>Adds an undo step that has just been carried out or is about to be. Clears the redo history.</summary>
    public void Push(EditCommandTransaction transaction)
    {
        _undo.Add(transaction);
        _redo.Clear();
        if (_undo.Count > maxSize)
            _undo.RemoveAt(0);
        NotifyChanged();
    }

    public void Undo() => MoveStep(_undo, _redo, static step => step.Undo());

    public void Redo() => MoveStep(_redo, _undo, static step => step.Do());

    void MoveStep(List<EditCommandTransaction> source, List<EditCommandTransaction> target, Action<EditCommandTransaction> apply)
    {
        CommitEdit();
        if (source is not [.., var newest])
            return;
        source.RemoveAt(source.Count - 1);
        target.Add(newest);
        apply(newest);
        NotifyChanged();
    }

    void NotifyChanged()
    {
        (UndoCount.Value, RedoCount.Value) = (_undo.Count, _redo.Count);
        OnChanged?.Invoke();
    }
}
