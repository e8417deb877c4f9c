using Mirevale.Maps.Commands;

namespace Mirevale.Unused;

public class EditCmd_Select(IEnumerable<UUID> selectedObjects) : EditCommand
{
    readonly UUID[] _selectedObjects = [.. selectedObjects];

    public override void Do() => Map.SelectObjects(_selectedObjects);

    public override void Undo() => Do();
}
