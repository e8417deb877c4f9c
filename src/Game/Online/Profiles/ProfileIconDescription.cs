using Mirevale.Ui.Screens.Selection;

namespace Mirevale.Online.Profiles;

public class ProfileIconDescription : DataAsset, ISelectableOption
{
    /// <summary>Both kinds have one of this id.</summary>
    internal const string DefaultId = "default";

    public ProfileIconType Type;
    public Sprite Icon;
    /// <summary>How far the icon stays inside its frame.</summary>
    public float Offset;

    public string Id => Name;

    public string LocalizedNameKey => $"ProfileIcon.Name.{Name}";
}
