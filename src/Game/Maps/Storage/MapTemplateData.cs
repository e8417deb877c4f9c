using Mirevale.Ui.Screens.Selection;

namespace Mirevale.Maps.Storage;

/// <summary>What a new map may begin as. Without a map it begins empty.</summary>
public record MapTemplateData(MapController? Map) : ISelectableOption
{
    public bool IsEmpty => Map == null;
}
