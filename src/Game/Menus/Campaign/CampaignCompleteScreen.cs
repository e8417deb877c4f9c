using Korvo.Audio;
using Mirevale.Effects.UiParticles;
using Mirevale.Hud.EndScreens;
using Mirevale.Menus.Preview;
using Mirevale.Menus.Rewards;
using Mirevale.Menus.Roulettes;
using Mirevale.Progression.Campaign;
using Mirevale.Services.Reviews;
using Mirevale.Stick.Skins;
using Mirevale.Ui.Layout;
using Mirevale.Ui.Media.Videos;

namespace Mirevale.Menus.Campaign;

/// <summary>Celebrates a completed campaign. Shows the player's figure wearing the reward, and the money they keep.</summary>
public class CampaignCompleteScreen : UIContainer<CampaignCompleteScreenData>
{
    const float CardWidth = 500, Margin = 40, BottomMargin = 110, TopMargin = 50, PortraitCardHeight = 640;
    const float FriendX = -1.9f, DuckX = 1.6f;   // metres from the player's figure

    public MButton ClaimButton, ExitButton;
    public RewardDrawerBasic RewardDrawer, BankDrawer;
    public UiRect Stage;
    public List<UIParticleSystem> Confetti = [];
    public AudioInfoSO PrizeAudio;
    public VideoReplayDrawer ReplayDrawer;   // replays the end of the final level

    StickPreview _figure;

    public override void Init()
    {
        ClaimButton.OnClickEvent += ClaimAndExit;
        ExitButton.OnClickEvent += ClaimAndExit;
    }

    public override void OnShow()
    {
        RewardDrawer.Draw(Data.Info.Reward);
        Data.Stats.Resources.Get(CurrencyType.Money, out Currency? bank);
        BankDrawer.Draw(new RewardCurrency(bank ?? new(CurrencyType.Money, 0)));
        _figure = StickPreviewManager.Inst.Create("winner");
        _figure.ScreenArea = Stage;
        _figure.StickmanCameraFitBounds = new(new(FriendX - 0.6f, 0), new(DuckX + 0.7f, 3));
        _figure.Enable(true);
        _figure.DrawSkin(Game.DataController.EquipedSkin.Value);
        _figure.AddFriend(Game.contentManager.SkinInfos.Find(static skin => skin.Type == SkinType.Friend_0)!.GetSkinData(), FriendX, SOrientation.right, "cheer");
        _figure.PreviewGroup.Add(new SceneObject("duck", position: new(DuckX, 0), flipped: true) { new SpriteVisual { Sprite = Assets.Get<Sprite>("Props/golden-duck#up") }, new Sway(4, 0.6f) });
        Confetti.Burst();
        ReplayDrawer.Show();
        AudioManager.Instance.Play2D(PrizeAudio);
        Run(ClaimButton.DisableUntilInputReleased());
        Run(ExitButton.DisableUntilInputReleased());
    }

    public override void OnHide()
    {
        ReplayDrawer.Hide();
        _figure.Enable(false);
        _figure.Object.Destroy();
        Game.Inst.reviewSystem.SendReviewEvent(ReviewTriggerType.CompleteCampaign, showDelay: 1).Forget();
    }

    void ClaimAndExit()
    {
        CampaignManager.inst.CompleteCampaignGetBank();
        CampaignManager.inst.CleanupAndExit(win: true);
        Hide();
    }

    [Screen(typeof(CampaignCompleteScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new CampaignCompleteScreen
        {
            Stage = UiRect.Fill(new Insets(Margin, BottomMargin, 2 * Margin + CardWidth, TopMargin)),
            RewardDrawer = CreateRewardSlot(190, CreateSunrays()),
            BankDrawer = CreateRewardSlot(76, new("background") { UiRect.Fill(), UiKit.PanelImage("counter") }),
            Confetti = ConfettiEmitters.Build(speed: 1000),
            PrizeAudio = AudioInfoSO.Get("Prize"),
            ReplayDrawer = VideoReplayDrawer.Build(),
        };
        screen.RewardDrawer.RewardDrawerTemplates = [new("Prize", CreateRewardDrawer)];
        screen.BankDrawer.RewardDrawerTemplates = [new("Currency", static () => WonRewards.CreateCurrencyReward(60))];
        UiRect sideRect = UiRect.Along(Anchor.Right, CardWidth);
        sideRect.Shift = new(-Margin, 0);
        return UiKit.Overlay(screen,
            new SceneObject("stage") { screen.Stage, new PortraitRect(UiRect.Fill(new Insets(0, PortraitCardHeight, 0, TopMargin))) },
            screen.Confetti.InGroup(),
            UiKit.Corner(Anchor.TopLeft, screen.ReplayDrawer),
            new SceneObject("side")
            {
                sideRect, new PortraitRect(UiRect.At(Anchor.Bottom, new(CardWidth, PortraitCardHeight))), new Column { Align = Anchor.Center, Spacing = 24 },
                UiKit.TitledCard(new(CardWidth, float.NaN), UiKit.Title("Campaign.Complete.Title"), null,
                    screen.RewardDrawer, UiKit.Caption("Campaign.Complete.Bank"), screen.BankDrawer, UiKit.Caption("Campaign.Complete.Message").Centered()),
                UiKit.ButtonRow(
                    screen.ExitButton = UiKit.Button("Button.Menu", icon: "menu"),
                    screen.ClaimButton = UiKit.Button("Campaign.Claim", Palette.Sun, "check")),
            });
    }

    static SceneObject CreateSunrays()
    {
        Image rays = UiKit.CoverImage();
        (rays.Shader, rays.Values, rays.Color) = (Assets.Get<Shader>("UI/Sun"), new(), Color.Parse("#A8752F"));
        return rays.Object;
    }

    static SceneObject CreateRewardDrawer()
    {
        var drawer = new RewardDrawerProduct { Root = UiRect.Fill(), ProductIcon = UiKit.Picture(150), Text = UiKit.Line().Centered() };
        return new("prize") { drawer.Root, drawer, new Column { Align = Anchor.Center }, drawer.ProductIcon.Object, drawer.Text.Object };
    }

    static RewardDrawerBasic CreateRewardSlot(float height, SceneObject background)
    {
        var slot = new RewardDrawerBasic { Root = UiRect.Fill() };
        slot.DrawersContainer = new("reward") { slot.Root };
        _ = new SceneObject("slot") { new LayoutSize(0, height), background, slot, slot.DrawersContainer };
        return slot;
    }
}
