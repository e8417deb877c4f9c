namespace Mirevale.Maps.Commands;

/// <summary>Commands that are done and undone together.</summary>
public class EditCommandTransaction(params IEnumerable<EditCommand> commands)
{
    readonly List<EditCommand> _commands = [.. commands];

    public bool IsEmpty => _commands.Count == 0;

    public void Add(EditCommand command) => _commands.Add(command);

    public void Do() => _commands.ForEach(static command => command.Do());

    public void Undo()
    {
        for (int i = _commands.Count - 1; i >= 0; i--)
            _commands[i].Undo();
    }
}
