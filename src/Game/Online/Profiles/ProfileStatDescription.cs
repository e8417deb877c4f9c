namespace Mirevale.Online.Profiles;

public class ProfileStatDescription : DataAsset
{
    public Sprite Icon;
    public Color Color = Color.White;
    public bool Hidden;
    public int Order;

    public string Id => Name;

    public virtual string LocalizationKey => $"ProfileStat.{Name}";

    [GeneratedTextKeys("")]
    static IEnumerable<string> NameKeys => Assets.All<ProfileStatDescription>("Content/ProfileStats").Select(static stat => stat.LocalizationKey);
}
