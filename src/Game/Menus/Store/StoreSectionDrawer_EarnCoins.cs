using Mirevale.Economy.Store;
using Mirevale.Menus.Socials;
using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.Reach;
using Mirevale.Services;
using static Mirevale.Ui.Screens.EnterTextScreenData;

namespace Mirevale.Menus.Store;

/// <summary>Where coins come from: the steps of the day, friends and videos.</summary>
public partial class StoreSectionDrawer_EarnCoins : StoreSectionDrawer<StoreSectionController_EarnCoins>
{
    /// <summary>In real seconds, whatever is closed meanwhile.</summary>
    const float RefreshCooldown = 30;

    static double _nextRefresh;

    public SceneObject StepsContainer, CompletedGroup, InviteMainGroup, InviteGuestGroup, Others;
    public MButton ClaimButton, RefreshButton, ShareButton, SignInButton, AddVideoButton, VideoInfoButton;
    public Countdown Completed;
    public Label InviteText, LinkText;

    readonly List<DailyCoinsStepButton> _steps = [];

    static Client Client => Network.ApiClient!;

    static string InviteLink => SharedUtils.GetInviteLink(ServerChoice.Endpoint.ServerUrl!, Client.PlayerManager.Current!.Id);

    public override void Tick() => RefreshButton.SetInteractiable(Clock.RealNow > _nextRefresh);

    protected override void OnInit()
    {
        Controller.PostInit();
        ClaimButton.OnClickEvent += () => Claim().Forget();
        RefreshButton.OnClickEvent += () => Refresh().Forget();
        Completed.OnFinished += () => Sync().Forget();
        ShareButton.OnClickEvent += Game.Inst.SocialsManager.ShareInviteLink;
        SignInButton.OnClickEvent += static () => FlowManager.MakeSureIsLogged(new(""));
        AddVideoButton.OnClickEvent += AskForVideo;
        VideoInfoButton.OnClickEvent += static () => MessageScreen.OK(MFormat.Localize("AddVideoTitle"), MFormat.Localize("AddVideoMessage"));
        foreach (DailyCoinsStep step in Controller.Steps)
            _steps.Add((Assets.Get<Template>("Prefabs/Store/Steps/" + step.Template) ?? Assets.Get<Template>("Prefabs/Store/Steps/Coins-0")!).Create<DailyCoinsStepButton>(StepsContainer));
        Others.Active = !ServerChoice.IsOwn;
        this.Follow(Client.IsLoggedIn, (_, _) => Draw());
        Draw();
    }

    void Draw()
    {
        foreach ((int i, DailyCoinsStepButton step) in _steps.Index())
            step.Draw(i, Controller.DailyIndex, Controller.GetCoinsRewardForDay(i));
        ClaimButton.EnableRootGO(!Controller.IsCompleted);
        if (!Controller.IsCompleted)
            _steps[Controller.DailyIndex].Object.Add(ClaimButton.Object);
        CompletedGroup.Active = Controller.IsCompleted;
        Completed.Start(StoreSectionController_EarnCoins.NextCoinsTime);
        (InviteMainGroup.Active, InviteGuestGroup.Active) = (Client.IsFullAccount, !Client.IsFullAccount);
        LinkText.Text = InviteLink.Replace("https://", "").Replace("http://", "");
        InviteText.Text = MFormat.Localize("EarnCoins.Invite.Message", SocialsManager.GetInviteCoinsRichText());
    }

    async Task Claim()
    {
        await Controller.Claim();
        if (this.Exists())
            Draw();
    }

    Task Refresh()
    {
        _nextRefresh = Clock.RealNow + RefreshCooldown;
        return Sync();
    }

    /// <summary>What the server knows.</summary>
    async Task Sync()
    {
        if (Client.IsFullAccount)
            await Client.SyncCoinsAndProgress(drawCoins: true);
        if (this.Exists())
            Draw();
    }

    static void AskForVideo()
    {
        if (FlowManager.MakeSureIsLogged(new(MFormat.FeatureName("EarnCoins"))))
            ScreenManager.inst.Create(new EnterTextScreenData
            {
                TitleText = MFormat.Localize("AddVideoLinkTitle"),
                PlaceholderText = MFormat.Localize("AddVideoLinkPlaceholder"),
                Validator = new TextValidator_All(),
                ValidateFunction = static entered => Task.FromResult(new ValidateInputExternalResult { Success = IsVideo(entered.Value), Message = MFormat.Localize("IncorrectUrl") }),
                ResultCallback = static entered => Submit(entered.Value!).Forget(),
            });
    }

    static bool IsVideo(string? url) => YouTubeHelper.TryExtractVideoId(url, out _) || TikTokHelper.IsAnyTikTokVideoUrl(url);

    static async Task Submit(string url)
    {
        Response<SubmitSocialResponse> answer;
        using (OverlayUI.inst.Busy("SendingToTheServer"))
            answer = await Client.SubmitSocial(new() { Url = url });
        SubmitSocialResponse.Outcome outcome = answer.Value?.Type ?? SubmitSocialResponse.Outcome.UnknownError;
        if (outcome == SubmitSocialResponse.Outcome.Success)
            MessageScreen.OK(MFormat.Localize("Great"), MFormat.Localize("WeWillCheckVideo"));
        else
            MessageScreen.Error(MFormat.Localize($"AddVideo.{outcome}"));
    }

    [TextFamily("AddVideo.")]
    static IEnumerable<string> Refusals => Enum.GetNames<SubmitSocialResponse.Outcome>().Except([nameof(SubmitSocialResponse.Outcome.Success)]);
}
