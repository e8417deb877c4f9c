using Mirevale.Menus.Rewards;

namespace Mirevale.Menus.Campaign;

/// <summary>A row in the campaign list.</summary>
public class CampaignDrawer : Component
{
    const float Height = 220, ImageWidth = 420;

    public Label TitleText, DescriptionText;
    public RewardDrawerBasic RewardDrawer;
    public Image BackgroundImage;
    public Label ButtonText;   // the player's stars out of those required, e.g. "7/10"
    public MButton ButtonLocked, ButtonPlay;

    internal static SceneObject Build()
    {
        var drawer = new CampaignDrawer
        {
            TitleText = UiKit.Title(),
            DescriptionText = UiKit.Body(),
            RewardDrawer = RewardDrawerBasic.Build().Sized(140, 140),
            BackgroundImage = UiKit.CoverImage(),
            ButtonLocked = UiKit.Button(icon: "lock"),
            ButtonPlay = UiKit.Button("Campaign.Play", Palette.Sun, "play"),
        };
        drawer.ButtonText = drawer.ButtonLocked.Text!;
        return UiKit.Entry(drawer,
            drawer.BackgroundImage.Sized(ImageWidth, Height - 24),
            UiKit.Column(drawer.TitleText, drawer.DescriptionText).Growing(),
            drawer.RewardDrawer.DrawersContainer,
            UiKit.Column(drawer.ButtonLocked, drawer.ButtonPlay).Sized(width: 200)).Sized(height: Height);
    }
}
