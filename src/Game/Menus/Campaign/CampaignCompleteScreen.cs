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

/// <summary>The campaign is won. The player stands there in his prize, and takes home what he has collected.</summary>
public class CampaignCompleteScreen : UIContainer<CampaignCompleteScreenData>
{
    const float CardWidth = 500, Edge = 40, Ground = 110, Sky = 50, UprightCardHeight = 640;

    /// <summary>In metres from the player: his friend on one side, the duck on the other.</summary>
    const float FriendAt = -1.9f, DuckAt = 1.6f;

    public MButton ClaimButton, ExitButton;
    public RewardDrawerBasic RewardDrawer, BankDrawer;
    public UiRect Stage;
    public List<UIParticleSystem> Confetti = [];
    public AudioInfoSO PrizeAudio;

    /// <summary>Of the chase.</summary>
    public VideoReplayDrawer LastSeconds;

    StickPreview _figure;

    public override void Init()
    {
        ClaimButton.OnClickEvent += TakeHome;
        ExitButton.OnClickEvent += TakeHome;
    }

    public override void OnShow()
    {
        RewardDrawer.Draw(Data.Info.Reward);
        Data.Stats.Resources.Get(CurrencyType.Money, out Currency? bank);
        BankDrawer.Draw(new RewardCurrency(bank ?? new(CurrencyType.Money, 0)));
        _figure = StickPreviewManager.Inst.Create("winner");
        _figure.ScreenArea = Stage;
        _figure.StickmanCameraFitBounds = new(new(FriendAt - 0.6f, 0), new(DuckAt + 0.7f, 3));
        _figure.Enable(true);
        _figure.DrawSkin(Game.DataController.EquipedSkin.Value);
        _figure.Join(Game.contentManager.SkinInfos.Find(static skin => skin.Type == SkinType.Friend_0)!.GetSkinData(), FriendAt, SOrientation.right, "cheer");
        _figure.PreviewGroup.Add(new SceneObject("duck", at: new(DuckAt, 0), flipped: true) { new SpriteVisual { Sprite = Assets.Get<Sprite>("Props/golden-duck#up") }, new Sway(4, 0.6f) });
        Confetti.Burst();
        LastSeconds.Show();
        AudioManager.Instance.Play2D(PrizeAudio);
        Run(ClaimButton.HoldBack());
        Run(ExitButton.HoldBack());
    }

    public override void OnHide()
    {
        LastSeconds.Hide();
        _figure.Enable(false);
        _figure.Object.Destroy();
        Game.Inst.reviewSystem.SendReviewEvent(ReviewTriggerType.CompleteCampaign, showDelay: 1).Forget();
    }

    void TakeHome()
    {
        CampaignManager.inst.CompleteCampaignGetBank();
        CampaignManager.inst.CleanupAndExit(win: true);
        Hide();
    }

    [Screen(typeof(CampaignCompleteScreenData))]
    static SceneObject Screen()
    {
        var screen = new CampaignCompleteScreen
        {
            Stage = UiRect.Fill(new Insets(Edge, Ground, 2 * Edge + CardWidth, Sky)),
            RewardDrawer = Slot(190, Rays()),
            BankDrawer = Slot(76, new("ground") { UiRect.Fill(), Make.Plate("counter") }),
            Confetti = Papers.Build(speed: 1000),
            PrizeAudio = AudioInfoSO.Named("Prize"),
            LastSeconds = VideoReplayDrawer.Build(),
        };
        screen.RewardDrawer.RewardDrawerTemplates = [new("Prize", Prize)];
        screen.BankDrawer.RewardDrawerTemplates = [new("Pay", static () => WonRewards.Pay(60))];
        UiRect side = UiRect.Along(Anchor.Right, CardWidth);
        side.Shift = new(-Edge, 0);
        return Make.Overlay(screen,
            new SceneObject("stage") { screen.Stage, new UprightPlace(UiRect.Fill(new Insets(0, UprightCardHeight, 0, Sky))) },
            screen.Confetti.Together(),
            Make.Corner(Anchor.TopLeft, screen.LastSeconds),
            new SceneObject("side")
            {
                side, new UprightPlace(UiRect.At(Anchor.Bottom, new(CardWidth, UprightCardHeight))), new Column { Align = Anchor.Center, Spacing = 24 },
                Make.TitledCard(new(CardWidth, float.NaN), Make.Title("Campaign.Complete.Title"), null,
                    screen.RewardDrawer, Make.Small("Campaign.Complete.Bank"), screen.BankDrawer, Make.Small("Campaign.Complete.Message").Centered()),
                Make.Answers(
                    screen.ExitButton = Make.Button("Button.Menu", icon: "menu"),
                    screen.ClaimButton = Make.Button("Campaign.Claim", Paint.Sun, "check")),
            });
    }

    static SceneObject Rays()
    {
        Image rays = Make.FillingPicture();
        (rays.Shader, rays.Values, rays.Color) = (Assets.Get<Shader>("UI/Sun"), new(), Color.Parse("#A8752F"));
        return rays.Object;
    }

    static SceneObject Prize()
    {
        var drawer = new RewardDrawerProduct { Root = UiRect.Fill(), ProductIcon = Make.Picture(150), Text = Make.Line().Centered() };
        return new("prize") { drawer.Root, drawer, new Column { Align = Anchor.Center }, drawer.ProductIcon.Object, drawer.Text.Object };
    }

    static RewardDrawerBasic Slot(float height, SceneObject ground)
    {
        var slot = new RewardDrawerBasic { Root = UiRect.Fill() };
        slot.DrawersContainer = new("reward") { slot.Root };
        _ = new SceneObject("slot") { new LayoutSize(0, height), ground, slot, slot.DrawersContainer };
        return slot;
    }
}
