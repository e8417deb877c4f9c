namespace Mirevale.Progression;

public class ProfileIconDescription : DataAsset
{
    public ProfileIconType Type;
    public Sprite Icon;
    /// <summary>How far the icon stays inside its frame.</summary>
    public float Offset;

    public string Id => Name;

    public string LocalizedNameKey => $"ProfileIcon.Name.{Name}";
}
