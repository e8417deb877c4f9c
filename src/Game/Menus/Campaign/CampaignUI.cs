using Korvo.Audio;
using Mirevale.Economy.Currencies;
using Mirevale.Gameplay;
using Mirevale.Hud.Widgets;
using Mirevale.Menus.Campaign.Nodes;
using Mirevale.Menus.Campaign.View;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Campaign.Nodes;
using Mirevale.Progression.Levels;
using Mirevale.Ui.Media.Videos;

namespace Mirevale.Menus.Campaign;

/// <summary>Lies over the map of a campaign: how the run stands, what comes next, and the ways out.</summary>
public partial class CampaignUI : Component
{
    const int MoneyParticleCount = 10;

    /// <summary>In real seconds, after the crack.</summary>
    const float StingDelay = 0.3f;

    /// <summary>In real seconds: so long a new step can't be pressed.</summary>
    const float PressDelay = 0.4f;

    public MButton ExitButton, InfoButton;
    public Label CampaignNameText;
    public Healthbar_Hearts Healthbar;
    public Label CollectedMoneyText;

    /// <summary>Hearts and bank; in free play they mean nothing.</summary>
    public SceneObject ResourcesPanel;

    /// <summary>Shown while the campaign is played, and once it is won.</summary>
    public SceneObject BottomPanel, FreeModePanel;
    public FreePlay FreePlay = new();

    /// <summary>What comes next, with the button that plays or claims it.</summary>
    public SceneObject StepPanel, LevelCard;
    public Label LevelText, ProgressText;
    public DangerRating Danger;
    public MButton PlayButton, ClaimButton;

    /// <summary>Of the level that he has just won: its own screen is gone before he could look.</summary>
    public VideoReplayDrawer ReplayDrawer;

    /// <summary>In place of it at a fork, a card for each way.</summary>
    public SceneObject ForkPanel;
    public List<CampaignRouteCard> RouteCards = [];
    public Template InfoScreenTemplate;
    public AudioInfoSO HeartLostAudio, HeartLostSting;

    CampaignView _view;
    CampaignRunData? _run;
    Routine? _forkRoutine;
    double _stepShownTime;

    /// <summary>In pixels.</summary>
    public Vector2 CollectedMoneyTextPosition => CollectedMoneyText.Object.Position;
    public Vector2 HeartsPosition => Healthbar.Object.Position;

    /// <summary>Whoever still hammers from the level sees his hearts first.</summary>
    public bool AcceptsPress => Clock.RealNow > _stepShownTime + PressDelay && InputSystem.IsDeliberatePressFor(_stepShownTime);

    public void Init(CampaignView view)
    {
        _view = FreePlay.View = view;
        ExitButton.OnClickEvent += view.Manager.HideMapView;
        InfoButton.OnClickEvent += () =>
        {
            Game.Analytics.LogEvent("CampaignMap_InfoButton_Click");
            ShowRules();
        };
        PlayButton.OnClickEvent += PressCurrentNode;
        ClaimButton.OnClickEvent += PressCurrentNode;
        RouteCards.ForEach(static card => card.Init());
        Healthbar.Init();
        this.Observe(ScreenManager.inst.OnNothingToClose, ExitByKey);
    }

    public void Show()
    {
        Hide();
        Object.Active = true;
        bool isFree = _view.CampaignData!.Completed;
        CampaignNameText.Text = MFormat.Localize(_view.CampaignInfo.NameLKey);
        (BottomPanel.Active, FreeModePanel.Active, ResourcesPanel.Active) = (!isFree, isFree, !isFree);
        _run = _view.CampaignData.CurrentRun!;
        _run.ResourcesContainer.Subscribe(OnResourcesChanged, callOnSubscribe: true);
        _run.OnNodeChanged += OnNodeChanged;
        if (GameSystem.inst.Exists() && GameSystem.inst.Result == GameResult.Win)
            ReplayDrawer.Show();
        if (isFree)
            FreePlay.Begin();
        DrawStep();
    }

    public void Hide()
    {
        Object.Active = false;
        ReplayDrawer.Hide();
        if (_run == null)
            return;
        _run.ResourcesContainer.Unsubscribe(OnResourcesChanged);
        _run.OnNodeChanged -= OnNodeChanged;
        _run = null;
    }

    public void ShowRules() => ScreenManager.inst.Create(InfoScreenTemplate, new BasicScreenData());

    /// <summary>Play points may have come back.</summary>
    public void Tick()
    {
        if (_run is { } run && PlayButton.IsInteractable != run.CanPlay)
            PlayButton.SetInteractiable(run.CanPlay);
    }

    public void OnResourcesChanged(Currency prev, Currency next)
    {
        if (next.Type == CurrencyType.Heart)
        {
            Healthbar.Set(next.Amount);
            if (next.Amount < prev.Amount)
                PlayHeartLost(next.Amount);
        }
        else if (next.Type == CurrencyType.Money && prev == next)
            CollectedMoneyText.Text = MFormat.Amount(next.Amount);
        else if (next.Type == CurrencyType.Money)
            UIEffects.inst.SpawnCurrencyParticle(new()
            {
                Type = CurrencyType.Money,
                ParticlesCount = MoneyParticleCount,
                SpawnPosition = App.Size / 2,
                TargetPosition = CollectedMoneyTextPosition,
                StartTotalAmount = prev.Amount,
                EndTotalAmount = next.Amount,
                ChangeEvent = UpdateMoneyText,
            });
    }

    void UpdateMoneyText(Currency prev, Currency next, CurrencyChangedArgs args)
    {
        if (!this.Exists())
            return;
        if (prev.Amount != next.Amount)
        {
            Tween.Complete(CollectedMoneyText.Object);
            CollectedMoneyText.Object.PunchScale(new(0.2f), 0.1f).InRealTime();
        }
        CollectedMoneyText.Text = MFormat.Amount(next.Amount);
    }

    /// <summary>It breaks, and drops onto the sign whose level has cost it. In free play there is neither the one nor the other.</summary>
    void PlayHeartLost(int heart)
    {
        if (_view.Find(_run!.CurrentNode?.Id) is not { } sign)
            return;
        FallingHeart.Drop(Object, Healthbar.GetHeartPosition(heart), _view.Camera.Camera.ToScreen(sign.SignPosition), sign.Shake);
        AudioManager.Instance.Play2D(HeartLostAudio);
        this.WaitRealtime(() => AudioManager.Instance.Play2D(HeartLostSting), StingDelay);
    }

    /// <summary>A frame later, or the menu would take the same press for its own.</summary>
    void ExitByKey()
    {
        if (Object.ActiveInScene)
            this.WaitRealtime(() => ExitButton.Click(), 0);
    }

    /// <summary>The second click on a reward doesn't begin the level whose button has taken its place.</summary>
    void PressCurrentNode()
    {
        if (AcceptsPress)
            _view.Find(_run!.CurrentNode?.Id)?.Press();
    }

    void OnNodeChanged(CampaignNodeData step, CampaignNodeState prev, CampaignNodeState next) => DrawStep();

    void DrawStep()
    {
        _stepShownTime = Clock.RealNow;
        CampaignNodeView? current = _view.Find(_run!.CurrentNode?.Id);
        _forkRoutine?.Stop();
        (StepPanel.Active, ForkPanel.Active) = (current != null, false);
        if (current == null)
        {
            _forkRoutine = Run(ShowRoutes());
            return;
        }
        bool isLevel = current.InfoBase is CampaignNodeInfo_Level;
        LevelCard.Active = isLevel;
        PlayButton.EnableRootGO(isLevel);
        ClaimButton.EnableRootGO(!isLevel);
        if (!isLevel || LevelManager.Inst.GetLevelInfoBySceneName(current.InfoBase.SceneName) is not { } level)
            return;
        CampaignStats stats = _view.Manager.GetCurrentRunStats();
        LevelText.Text = MFormat.Localize(level.LocalizationKey);
        ProgressText.Text = MFormat.Localize("Campaign.Progress", stats.LevelsCompleted + 1, stats.TotalLevels);
        Danger.Draw(level);
    }

    /// <summary>Once he has left the keys alone: a way is chosen for good, and he may still tap one from the level that he has just won.</summary>
    IEnumerator<After> ShowRoutes()
    {
        yield return InputSystem.IdleFor(CampaignNodeView.ShowDelay);
        ForkPanel.Active = true;
        List<CampaignNodeView> routes = _view.ChoosableNodes();
        for (int i = 0; i < RouteCards.Count; i++)
            RouteCards[i].Draw(routes.ElementAtOrDefault(i));
    }
}
