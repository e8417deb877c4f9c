using Mirevale.Data.AssetRefs;

namespace Mirevale.Ui.Screens;

/// <summary>Maps a screen's data type, which gives this asset its name, to the screen's template.</summary>
public class UIContainerInfo : DataAsset
{
    public AssetRef<Template> TemplateRef;

    public string DataTypeName => Name;
}
