using Mirevale.Data.AssetRefs;

namespace Mirevale.Ui.Screens;

/// <summary>Leads from the data of a screen to its template; named like the class of the data.</summary>
public class UIContainerInfo : DataAsset
{
    public AssetRef<Template> TemplateRef;

    public string DataTypeName => Name;
}
