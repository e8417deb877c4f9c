using Mirevale.Data.AssetRefs;

namespace Mirevale.Services.Accounts;

/// <summary>A way to log in.</summary>
public class AuthProviderInfo : DataAsset
{
    public Sprite Icon;
    public AssetRef<Template> ButtonTemplate;

    /// <summary>Does the login.</summary>
    public AssetRef<Template> LoginControllerTemplate;

    public string Id => Name;
}
