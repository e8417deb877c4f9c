using Mirevale.Economy.Store.Sections;
using Mirevale.Menus.Socials;
using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.Connection;
using Mirevale.Services.Ads;
using static Mirevale.Ui.Screens.Dialogs.EnterTextScreenData;

namespace Mirevale.Menus.Store;

/// <summary>Lets the player earn coins with daily steps, invitations and videos.</summary>
public partial class StoreSectionDrawer_EarnCoins : StoreSectionDrawer<StoreSectionController_EarnCoins>
{
    const float RefreshCooldown = 30;   // seconds (real time); continues while the store is closed
    const float FirstStepHeight = 0.52f;   // as a fraction of the last step's height

    static DateTime _nextRefreshTime;

    public LayoutSize SectionSize;
    public List<Template> StepTemplates;
    public SceneObject Steps, StepsContainer, CompletedGroup, InviteMainGroup, InviteGuestGroup, OtherSources;
    public MButton ClaimButton, RefreshButton, ShareButton, SignInButton, AddVideoButton, VideoInfoButton;
    public Countdown NextDayCountdown, RefreshTimer;
    public Label InviteText, LinkText;

    readonly List<DailyCoinsStepButton> _steps = [];
    (int Index, bool HasWatchedAd) _drawnState;
    DateTime _nextDay;

    static Client Client => Network.ApiClient!;

    public override void Tick()
    {
        if (_drawnState != (Controller.DailyIndex, Controller.HasWatchedAd))
            Draw();
        if (_nextDay != StoreSectionController_EarnCoins.NextCoinsTime)
            BeginDay();
        SectionSize.Preferred = new(Math.Min(Width, StoreScreen.VisibleWidth), float.NaN);
        RefreshTimer.Object.Active = (_nextRefreshTime - Clock.UtcNow).TotalSeconds is > 0 and <= RefreshCooldown;   // more only remains if the clock was set back
        RefreshButton.SetInteractiable(!RefreshTimer.Object.Active);
    }

    protected override void OnInit()
    {
        Controller.PostInit();
        ClaimButton.OnClickEvent += () => Controller.Claim().Forget();
        RefreshButton.OnClickEvent += Refresh;
        ShareButton.OnClickEvent += Game.Inst.SocialsManager.ShareInviteLink;
        SignInButton.OnClickEvent += static () => Network.MakeSureIsLogged(new(""));
        AddVideoButton.OnClickEvent += AskForVideo;
        VideoInfoButton.OnClickEvent += static () => MessageScreen.OK(MFormat.Localize("AddVideoTitle"), MFormat.Localize("AddVideoMessage"));
        Steps.Active = AdManager.Inst.HasAds;
        OtherSources.Active = !ServerChoice.IsOwnServer;
        foreach ((int i, DailyCoinsStep stepInfo) in Controller.Steps.Index())
        {
            var step = (StepTemplates.Find(template => template.Path == stepInfo.Template) ?? StepTemplates[0]).Create<DailyCoinsStepButton>(StepsContainer);
            step.SetHeight(OtherSources.Active ? 1 : float.Lerp(FirstStepHeight, 1, (i + 1f) / Controller.Steps.Length));
            _steps.Add(step);
        }
        RefreshTimer.Start(_nextRefreshTime);
        this.Observe(Client.IsLoggedIn, (_, _) => Draw());
        Draw();
        BeginDay();
    }

    void BeginDay()
    {
        NextDayCountdown.Start(_nextDay = StoreSectionController_EarnCoins.NextCoinsTime);
        SyncCoins(isUserInitiated: false);
    }

    void Draw()
    {
        _drawnState = (Controller.DailyIndex, Controller.HasWatchedAd);
        foreach ((int i, DailyCoinsStepButton step) in _steps.Index())
            step.Draw(i, Controller.DailyIndex, Controller.GetCoinsRewardForDay(i));
        ClaimButton.EnableRootGO(!Controller.IsCompleted);
        ClaimButton.EnableIcon(!Controller.HasWatchedAd);
        if (!Controller.IsCompleted)
            _steps[Controller.DailyIndex].Card.Object.Add(ClaimButton.Object);
        CompletedGroup.Active = Controller.IsCompleted;
        (InviteMainGroup.Active, InviteGuestGroup.Active) = (Client.IsFullAccount, !Client.IsFullAccount);
        LinkText.Text = SocialsManager.InviteLink.Replace("https://", "").Replace("http://", "");
        InviteText.Text = MFormat.Localize("EarnCoins.Invite.Message", SocialsManager.GetInviteCoinsRichText());
    }

    void Refresh()
    {
        RefreshTimer.Start(_nextRefreshTime = Clock.UtcNow.AddSeconds(RefreshCooldown));
        SyncCoins(isUserInitiated: true);
    }

    /// <summary>Loads the player's coins and current step from the server.</summary>
    static void SyncCoins(bool isUserInitiated)
    {
        if (Client.IsFullAccount)
            Client.SyncCoinsAndProgress(drawCoins: true, isUserInitiated).Forget();
    }

    static void AskForVideo()
    {
        if (Network.MakeSureIsLogged(new(MFormat.FeatureName("EarnCoins"))))
            ScreenManager.inst.Create(new EnterTextScreenData
            {
                TitleText = MFormat.Localize("AddVideoLinkTitle"),
                PlaceholderText = MFormat.Localize("AddVideoLinkPlaceholder"),
                Validator = new TextValidator_All(),
                ValidateFunction = static entered => Task.FromResult(new ValidateInputExternalResult { Success = IsVideo(entered.Value), Message = MFormat.Localize("IncorrectUrl") }),
                ResultCallback = static entered => SubmitVideo(entered.Value!).Forget(),
            });
    }

    static bool IsVideo(string? url) => YouTubeHelper.TryExtractVideoId(url, out _) || TikTokHelper.IsAnyTikTokVideoUrl(url);

    static async Task SubmitVideo(string url)
    {
        Response<SubmitSocialResponse> response;
        using (OverlayUI.inst.ShowBusy("SendingToTheServer"))
            response = await Client.SubmitSocial(new() { Url = url });
        SubmitSocialResponse.Outcome outcome = response.Value?.Type ?? SubmitSocialResponse.Outcome.UnknownError;
        if (outcome == SubmitSocialResponse.Outcome.Success)
            MessageScreen.OK(MFormat.Localize("Great"), MFormat.Localize("WeWillCheckVideo"));
        else
            MessageScreen.Error(MFormat.Localize($"AddVideo.{outcome}"));
    }

    [GeneratedTextKeys("AddVideo.")]
    static IEnumerable<string> RefusalReasons => Enum.GetNames<SubmitSocialResponse.Outcome>().Except([nameof(SubmitSocialResponse.Outcome.Success)]);
}
