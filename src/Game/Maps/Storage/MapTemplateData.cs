using Mirevale.Ui.Screens.Selection;

namespace Mirevale.Maps.Storage;

/// <summary>An option for creating a new map: a template, or an empty map if null.</summary>
public record MapTemplateData(MapController? Map) : ISelectableOption
{
    public bool IsEmpty => Map == null;
}
