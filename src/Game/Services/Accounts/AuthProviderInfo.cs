using Mirevale.Data.AssetRefs;

namespace Mirevale.Services.Accounts;

/// <summary>A service players can sign in with.</summary>
public class AuthProviderInfo : DataAsset
{
    public Sprite Icon;
    public AssetRef<Template> ButtonTemplate;
    public AssetRef<Template> LoginControllerTemplate;

    public string Id => Name;
}
