namespace Mirevale.Progression;

public class ProfileStatDescription : DataAsset
{
    public Sprite Icon;
    public bool Hidden;
    public int Order;

    public string Id => Name;

    public string LocalizationKey => $"ProfileStat.{Name}";
}
