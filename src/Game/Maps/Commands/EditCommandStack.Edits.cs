using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;

namespace Mirevale.Maps.Commands;

/// <summary>Edits of properties. All that happens in one bracket is one step, however many objects it touches and whatever follows from it.</summary>
public partial class EditCommandStack
{
    /// <summary>The objects that the open bracket has touched, as they were.</summary>
    OrderedDictionary<UUID, byte[]>? _touched;
    int _openBrackets;

    /// <summary>Brackets nest, and only the outermost makes a step. An edit outside any has its own.</summary>
    public IDisposable Edit()
    {
        OpenBracket();
        OrderedDictionary<UUID, byte[]>? edit = _touched;
        return new AtEnd(() =>
        {
            if (edit == _touched && edit != null)
                CloseBracket();
            edit = null;
        });
    }

    /// <summary>For every object of the map.</summary>
    internal void OnEdit(MapObject o, EditStage stage)
    {
        if (stage == EditStage.Start)
        {
            OpenBracket();
            if (!_touched!.ContainsKey(o.Id))
                _touched.Add(o.Id, DataOf(o));
        }
        else if (_touched != null)
            CloseBracket();
    }

    void OpenBracket()
    {
        _touched ??= [];
        _openBrackets++;
    }

    void CloseBracket()
    {
        if (--_openBrackets == 0)
            CloseEdit();
    }

    /// <summary>Keeps what differs from before. If nothing does, there is no step.</summary>
    void CloseEdit()
    {
        if (_touched is not { } touched)
            return;
        (_touched, _openBrackets) = (null, 0);
        var step = new EditCommandTransaction();
        foreach ((UUID id, byte[] before) in touched)
            if (Map.inst!.GetByRef(id) is { } o && DataOf(o) is var after && !after.AsSpan().SequenceEqual(before))
                step.Add(new EditCmd_EditData(id, before, after));
        if (!step.IsEmpty)
            Put(step);
    }

    static byte[] DataOf(MapObject o) => TagUtils.ToBytes(o.ToTag(), compress: false);
}
