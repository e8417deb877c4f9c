namespace Mirevale.Data.Content;

public class AuthProviderInfo : DataAsset
{
    public Sprite Icon;

    public string Id => Name;
}
