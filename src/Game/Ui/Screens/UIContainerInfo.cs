using Mirevale.Data.AssetRefs;

namespace Mirevale.Ui.Screens;

/// <summary>Maps a screen's data type to its template. The asset is named after the data type.</summary>
public class UIContainerInfo : DataAsset
{
    public AssetRef<Template> TemplateRef;

    public string DataTypeName => Name;
}
