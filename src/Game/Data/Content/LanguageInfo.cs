namespace Mirevale.Data.Content;

public class LanguageInfo : DataAsset
{
    public string LanguageCode;
    public Sprite? Icon;
    public int Order;
}
