using Mirevale.Menus.Rewards;

namespace Mirevale.Menus.Campaign;

/// <summary>A campaign in the list.</summary>
public class CampaignDrawer : Component
{
    const float Height = 220, PictureWidth = 420;

    public Label TitleText, DescriptionText;
    public RewardDrawerBasic RewardDrawer;
    public Image BackgroundImage;

    /// <summary>Says how many stars there are, and how many it takes.</summary>
    public Label ButtonText;
    public MButton ButtonLocked, ButtonPlay;

    internal static SceneObject Build()
    {
        var drawer = new CampaignDrawer
        {
            TitleText = Make.Title(),
            DescriptionText = Make.Body(),
            RewardDrawer = RewardDrawerBasic.Build().Sized(140, 140),
            BackgroundImage = Make.FillingPicture(),
            ButtonLocked = Make.Button(icon: "lock"),
            ButtonPlay = Make.Button("Campaign.Play", Paint.Sun, "play"),
        };
        drawer.ButtonText = drawer.ButtonLocked.Text!;
        return Make.Entry(drawer,
            drawer.BackgroundImage.Sized(PictureWidth, Height - 24),
            Make.Column(drawer.TitleText, drawer.DescriptionText).Growing(),
            drawer.RewardDrawer.DrawersContainer,
            Make.Column(drawer.ButtonLocked, drawer.ButtonPlay).Sized(width: 200)).Sized(height: Height);
    }
}
