namespace Mirevale.Maps.Commands;

/// <summary>What the player has done to the map, step by step, to go back and forth in it.</summary>
public partial class EditCommandStack(int maxSize)
{
    /// <summary>The newest last.</summary>
    readonly List<EditCommandTransaction> _undo = [], _redo = [];

    /// <summary>The map has become another, whether forwards or backwards.</summary>
    public event Action? OnChanged;

    public MReactiveProperty<int> UndoCount { get; } = new(0);
    public MReactiveProperty<int> RedoCount { get; } = new(0);

    /// <summary>Keeps what has been done, or is done next. What was undone before can't be redone any more.</summary>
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

    void MoveStep(List<EditCommandTransaction> from, List<EditCommandTransaction> to, Action<EditCommandTransaction> apply)
    {
        CommitEdit();
        if (from is not [.., var newest])
            return;
        from.RemoveAt(from.Count - 1);
        to.Add(newest);
        apply(newest);
        NotifyChanged();
    }

    void NotifyChanged()
    {
        (UndoCount.Value, RedoCount.Value) = (_undo.Count, _redo.Count);
        OnChanged?.Invoke();
    }
}
