using Mirevale.Data.AssetRefs;

namespace Mirevale.Services.Accounts;

public class AuthProviderInfo : DataAsset
{
    public Sprite Icon;
    public AssetRef<Template> ButtonTemplate;
    public AssetRef<Template> LoginControllerTemplate;

    public string Id => Name;
}
