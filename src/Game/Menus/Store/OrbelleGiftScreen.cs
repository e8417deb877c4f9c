using Mirevale.Economy;
using Mirevale.Economy.Store;
using Mirevale.Services.Ads;

namespace Mirevale.Menus.Store;

/// <summary>Offers a series of gifts, each for watching an ad.</summary>
public class OrbelleGiftScreen : UIContainer<OrbelleGiftScreenData>
{
    const float HideDelay = 0.2f;

    public CloseButton CloseButton;
    public SceneObject Container;
    public Template StepTemplate;

    readonly List<OrbelleGiftStepDrawer> _steps = [];
    int _currentIndex;
    bool _isClaiming;

    /// <summary>The gifts at the time the screen opened, because the server's settings may change in the meantime.</summary>
    List<OrbelleGiftStep> _gifts;

    public override void Init() => CloseButton.OnClickEvent += Hide;

    public override void OnShow()
    {
        _gifts = Game.Config<OrbelleGiftRemoteConfig>().Steps;
        foreach ((int i, OrbelleGiftStep step) in _gifts.Index())
        {
            var drawer = StepTemplate.Create<OrbelleGiftStepDrawer>(Container);
            drawer.RewardDrawer.Draw(step.Reward);
            drawer.ClaimButton.OnClickEvent += () => TryClaimReward(i).Forget();
            _steps.Add(drawer);
        }
        Draw();
        Run(CloseButton.DisableUntilInputReleased());
        Game.Analytics.LogEvent("OrbelleGift_Show");
    }

    public override void OnHide()
    {
    }

    async Task TryClaimReward(int index)
    {
        if (_isClaiming || index != _currentIndex)
            return;
        _isClaiming = true;
        using var claimGuard = new DisposableAction(() => _isClaiming = false);
        if (!await AdManager.Inst.ShowRewarded(AdPlacement.OrbelleGift))
            return;
        Game.Analytics.LogEvent("OrbelleGift_Claim");
        Game.Analytics.LogEvent($"OrbelleGift_Claim_{index}");
        _currentIndex++;
        EconomyManager.Inst.ClaimReward(_gifts[index].Reward, new() { InstantUnlock = true, ScreenPosition = _steps[index].Object.Position });
        Game.SaveProgress().Forget();
        if (_currentIndex == _gifts.Count)
            this.WaitRealtime(Hide, HideDelay);
        Draw();
    }

    void Draw()
    {
        foreach ((int i, OrbelleGiftStepDrawer step) in _steps.Index())
            step.Draw(i, _currentIndex);
    }

    [Screen(typeof(OrbelleGiftScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new OrbelleGiftScreen { StepTemplate = new("Gift", OrbelleGiftStepDrawer.Build), Container = new("gifts") { new Grid { Cell = new(155, 250), Spacing = new(28, 12), StretchesCells = true } } };
        return UiKit.Window(screen, 980, UiKit.Title("OrbelleGift.Title"), screen.CloseButton = UiKit.CloseButton(), UiKit.Body("OrbelleGift.Message"), screen.Container);
    }
}
