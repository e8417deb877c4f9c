namespace Mirevale.Progression.Campaign;

public class CampaignInfo : DataAsset
{
    public int StarsToAccess = 10;
    public Sprite BackgroundImage;
    public Sprite Icon;

    public string Id => Name;

    public string NameLKey => $"Campaign.Name.{Id}";

    public string DescriptionLKey => $"Campaign.Description.{Id}";
}
