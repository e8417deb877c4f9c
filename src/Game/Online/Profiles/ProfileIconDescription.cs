using Mirevale.Ui.Screens.Selection;

namespace Mirevale.Online.Profiles;

public class ProfileIconDescription : DataAsset, ISelectableOption
{
    internal const string DefaultId = "default";   // there is both an icon and a background with this ID

    public ProfileIconType Type;
    public Sprite Icon;
    public float Offset;   // the distance between the icon and its frame

    public string Id => Name;

    public string LocalizedNameKey => $"ProfileIcon.Name.{Name}";
}
