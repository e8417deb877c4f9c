namespace Mirevale.Maps.Commands;

/// <summary>What the player has done to the map, step by step, to go back and forth in it.</summary>
public partial class EditCommandStack(int maxSize)
{
    const string NotStarted = "Trascation hasn't been started!";

    /// <summary>The newest last.</summary>
    readonly List<EditCommandTransaction> _undo = [], _redo = [];
    EditCommandTransaction? _current;

    /// <summary>The map has become another, whether forwards or backwards.</summary>
    public event Action? OnChanged;

    public MReactiveProperty<int> UndoCount { get; } = new(0);
    public MReactiveProperty<int> RedoCount { get; } = new(0);

    /// <summary>Keeps what has been done, or is done next. What was undone before can't be redone any more.</summary>
    public void Put(EditCommandTransaction transaction)
    {
        _undo.Add(transaction);
        _redo.Clear();
        if (_undo.Count > maxSize)
            _undo.RemoveAt(0);
        Tell();
    }

    public void Undo()
    {
        CloseEdit();
        Move(_undo, _redo)?.Undo();
    }

    public void Redo()
    {
        CloseEdit();
        Move(_redo, _undo)?.Do();
    }

    public bool StartTransaction()
    {
        if (_current != null)
            return Fail("Can't start edit command transaction inside other transaction");
        _current = new();
        return true;
    }

    public bool PutInsideTransaction(EditCommand command)
    {
        if (_current == null)
            return Fail(NotStarted);
        _current.Add(command);
        return true;
    }

    public bool EndTransaction()
    {
        if (_current is not { } done)
            return Fail(NotStarted);
        _current = null;
        Put(done);
        return true;
    }

    /// <summary>Takes back what has been done in it.</summary>
    public bool CancelTransaction()
    {
        if (_current is not { } done)
            return Fail(NotStarted);
        _current = null;
        done.Undo();
        return true;
    }

    EditCommandTransaction? Move(List<EditCommandTransaction> from, List<EditCommandTransaction> to)
    {
        if (from is not [.., var newest])
            return null;
        from.RemoveAt(from.Count - 1);
        to.Add(newest);
        Tell();
        return newest;
    }

    void Tell()
    {
        (UndoCount.Value, RedoCount.Value) = (_undo.Count, _redo.Count);
        OnChanged?.Invoke();
    }

    static bool Fail(string message)
    {
        Log.Error(message);
        return false;
    }
}
