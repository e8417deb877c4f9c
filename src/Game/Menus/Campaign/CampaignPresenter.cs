using Mirevale.Progression.Campaign;
using Mirevale.Progression.Levels;

namespace Mirevale.Menus.Campaign;

/// <summary>Fills in a row of the campaign list.</summary>
public class CampaignPresenter(CampaignInfo info, CampaignDrawer drawer)
{
    public CampaignInfo Info => info;
    public CampaignDrawer Drawer => drawer;

    public void Draw()
    {
        int stars = LevelManager.Inst.TotalStars;
        bool isLocked = stars < Info.StarsToAccess;
        Drawer.TitleText.Text = MFormat.Localize(Info.NameLKey);
        Drawer.DescriptionText.Text = MFormat.Localize(Info.DescriptionLKey);
        Drawer.ButtonPlay.EnableRootGO(!isLocked);
        Drawer.ButtonLocked.EnableRootGO(isLocked);
        Drawer.ButtonText.Text = $"{stars}/{Info.StarsToAccess}{MFormat.TextIconStr(TextIcon.Star)}";
        Drawer.RewardDrawer.Draw(Info.Reward);
        Drawer.BackgroundImage.Sprite = Info.BackgroundImage;
    }
}
