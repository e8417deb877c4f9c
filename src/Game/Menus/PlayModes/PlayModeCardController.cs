using Mirevale.Economy.Requirements;
using Mirevale.Gameplay.PlayModes;
using Mirevale.Menus.Main;
using Mirevale.Menus.Rewards;
using Mirevale.Progression.Campaign;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Menus.PlayModes;

/// <summary>A play mode's card. Clicking it selects the mode and opens it.</summary>
public class PlayModeCardController : Component
{
    const float LockedAlpha = 0.7f;

    const float LandscapeWidth = 390,   // three cards fit side by side
        PortraitWidth = 594,   // one card fits
        Height = 208;

    /// <summary>The fraction of an image that has to stay visible. The rest is scenery, which can be cropped to fit the card.</summary>
    internal const float MinVisibleImageFraction = 0.5f;

    public MButton Button;
    public Label Title;
    public UiGroup TitleGroup;
    public Image Icon;
    public Image ContentImage;

    public Image BackgroundImage;
    public Color SelectedFrameColor;
    public Color UnselectedFrameColor;

    public SceneObject LockedGroup;
    public Image LockIcon;
    public UIFillbar ProgressBar;
    public Label StatusText;   // the player's progress, or what they need to unlock the mode
    public UINotificationDrawer NewBadge;
    public Label DescriptionText;
    public RewardDrawerBasic RewardDrawer;   // for completing a campaign; hidden once the player has done so
    public SceneObject CompletedGroup;   // shown on campaigns the player has completed

    public SceneObject LabelSign;
    public Image LabelImage;
    public Label LabelText;
    public UIEffectAnimator Shine;

    public PlayModeInfo Info { get; private set; }

    public bool IsSelected => Info.Id == Game.DataController.SelectedPlayModeId.Value;

    public void Init(PlayModeInfo info)
    {
        Info = info;
        Button.OnClickEvent += OnClick;
    }

    public void Draw()
    {
        Title.Text = MFormat.Localize(Info.LocalizationKey);
        Icon.Sprite = Info.IconImage;
        ContentImage.Sprite = Info.ContentImage;
        NewBadge.Draw(PlayModeManager.Inst.PlayModeIsNew(Info.Id), "!");
        DrawLabel();
        DrawLock(Info.CheckRequirement());
        DrawCampaign(Info.CampaignInfo);
    }

    /// <summary>Shows or hides the frame that marks the selected card, which Space and Enter open.</summary>
    public void ShowFrame(bool isSelected) => BackgroundImage.Color = isSelected ? SelectedFrameColor : UnselectedFrameColor;

    void DrawCampaign(CampaignInfo? campaign)
    {
        bool isCompleted = campaign != null && CampaignManager.inst.GetCampaignData(campaign.Id).Completed;
        DescriptionText.Text = isCompleted ? MFormat.Localize("Campaign.FreePlay") : Info.Description;
        DescriptionText.Object.Active = DescriptionText.Text != "";
        CompletedGroup.Active = isCompleted;
        RewardDrawer.DrawersContainer.Active = campaign is { Reward: not RewardEmpty } && !isCompleted;
        if (RewardDrawer.DrawersContainer.Active)
            RewardDrawer.Draw(campaign!.Reward);
    }

    void DrawLabel()
    {
        LabelSign.Active = Info.EnableLabel;
        Shine.Object.Active = Info.IsShiny;
        LabelText.Text = MFormat.Localize(Info.LabelTextKey);
        (LabelImage.Color, LabelText.Color) = (Info.LabelColor, Palette.TextColorOn(Info.LabelColor));
    }

    void DrawLock(RequirementCheckResult requirement)
    {
        bool isOpen = requirement.Success;
        TitleGroup.Alpha = isOpen ? 1 : LockedAlpha;
        ContentImage.Color = isOpen ? Color.White : Palette.Locked;
        LockedGroup.Active = !isOpen;
        StatusText.Text = isOpen ? PlayModeManager.Inst.GetPlayModeStats(Info) : requirement.Message;
        ProgressBar.Object.Active = !isOpen && Info.DrawRequirementAsProgressbar;
        ProgressBar.Set(requirement.Progress, instant: true);
    }

    void OnClick()
    {
        if (Info.CheckRequirement().Success)
            SelectAndOpen(Info).Forget();
        else
            ShakeLock();
    }

    internal static async Task SelectAndOpen(PlayModeInfo mode)
    {
        PlayModeManager.Inst.GetPlayModeData(mode.Id).IsNew = false;
        Game.DataController.SelectedPlayModeId.Value = mode.Id;
        await MainMenuCanvas.inst!.EnterCurrentPlayModeUI(showPlayModesOnClose: true);
        ScreenManager.inst.HideAllCurrent<PlayModeScreen>();
    }

    void ShakeLock()
    {
        Tween.Complete(LockIcon.Object);
        LockIcon.Object.PunchAngle(40, 0.3f);
        UIMisc.Instance.PlayErrorSound();
    }

    [Template("Prefabs/UI/PlayModes/Card")]
    static SceneObject BuildCard()
    {
        var card = new PlayModeCardController
        {
            Title = UiKit.Heading(),
            TitleGroup = new(),
            Icon = UiKit.Picture(40),
            ContentImage = UiKit.CoverImage(MinVisibleImageFraction),
            BackgroundImage = UiKit.PanelImage("frame"),
            SelectedFrameColor = Palette.Sun,
            UnselectedFrameColor = Color.Clear,
            LockIcon = UiKit.Icon("lock", 72),
            ProgressBar = UiKit.Bar(),
            StatusText = UiKit.Line(),
            NewBadge = UiKit.Badge(),
            DescriptionText = UiKit.Body(),
            RewardDrawer = new() { Root = UiRect.Fill(8) },
            CompletedGroup = new("done") { UiRect.At(Anchor.BottomRight, new(120, 32), new(-16, 16)), ((UiElement)UiKit.Tag("Campaign.Done", Palette.Mint)).Object },
            LabelText = UiKit.Tag().Slanted(),
            Shine = UiKit.PictureShine(),
        };
        card.LabelImage = card.LabelText.Object.Parent!.Get<Image>()!;
        card.LabelSign = CreateSign(card.LabelImage.Object);
        card.LockedGroup = CreateLock(card.LockIcon);
        card.RewardDrawer.DrawersContainer = new("reward") { UiRect.At(Anchor.BottomRight, new(116, 116), new(-8, 8)), UiKit.PanelImage("plate"), card.RewardDrawer, new SceneObject("slot") { card.RewardDrawer.Root } };
        card.ContentImage.With(card.Shine, card.RewardDrawer.DrawersContainer, card.CompletedGroup, card.LockedGroup, card.LabelSign);
        SceneObject status = UiKit.Row(card.ProgressBar.Growing(), card.StatusText).Sized(height: 32);
        status.Get<Row>()!.Padding = new(8, 0);
        card.Button = UiKit.PictureCard(card, [card.Icon, card.Title], card.ContentImage, card.DescriptionText, status).Sized(App.IsPortrait ? PortraitWidth : LandscapeWidth, Height).Growing();
        card.Title.Object.Parent!.Add(card.TitleGroup);
        card.Button.Root.Object.Add(new SceneObject("frame") { UiRect.Fill(4).Floating(), card.BackgroundImage });
        card.ShowFrame(false);
        return card.Button.With(card.NewBadge).Object;
    }

    static SceneObject CreateLock(Image icon) => new("locked") { UiRect.At(Anchor.Center, new(112, 112)), UiKit.PanelImage("plate"), new SceneObject("icon") { UiRect.At(Anchor.Center, new(72, 72)), icon.Object } };

    /// <summary>Creates a sign that hangs from the title bar by two strings.</summary>
    static SceneObject CreateSign(SceneObject board)
    {
        UiRect signRect = UiRect.At(Anchor.Top, new(160, 64)), hookRect = UiRect.At(Anchor.TopRight, new(160, 0), new(-24, 14));
        board.Add(UiRect.Along(Anchor.Bottom, 36));
        return new("sign") { hookRect, new HangingSignPhysics { sign = signRect, pivotPanel = hookRect }, new SceneObject("board") { signRect, CreateSignCord(-50), CreateSignCord(50), board } };
    }

    static SceneObject CreateSignCord(float x) => new("string") { UiRect.At(Anchor.Top, new(4, 34), new(x, 0)), new Image { Color = Palette.Ink } };
}
