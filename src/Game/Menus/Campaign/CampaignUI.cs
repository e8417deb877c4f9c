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

/// <summary>The UI on top of a campaign's map. Shows the run's hearts and money, and lets the player start the next level or claim the next reward.</summary>
public partial class CampaignUI : Component
{
    const int MoneyParticleCount = 10;
    const float StingDelay = 0.3f;   // seconds (real time) between the heart breaking and the musical sting
    const float PressDelay = 0.4f;   // seconds (real time) before a new step reacts to clicks

    public MButton ExitButton, InfoButton;
    public Label CampaignNameText;
    public Healthbar_Hearts Healthbar;
    public Label CollectedMoneyText;

    /// <summary>The hearts and money. Hidden in free play, where neither matters.</summary>
    public SceneObject ResourcesPanel;

    public SceneObject BottomPanel,   // shown during a run
        FreeModePanel;   // shown once the campaign is won
    public FreePlay FreePlay = new();

    public SceneObject StepPanel,   // shows the next step and the button to play or claim it
        LevelCard;   // describes the next level
    public Label LevelText, ProgressText;
    public DangerRating Danger;
    public MButton PlayButton, ClaimButton;

    /// <summary>Replays the end of the level the player has just won. The win screen closes too quickly to show the replay.</summary>
    public VideoReplayDrawer ReplayDrawer;

    /// <summary>Shows a card for each route at a fork, in place of <see cref="StepPanel"/>.</summary>
    public SceneObject ForkPanel;
    public List<CampaignRouteCard> RouteCards = [];
    public Template InfoScreenTemplate;
    public AudioInfoSO HeartLostAudio, HeartLostSting;

    CampaignView _view;
    CampaignRunData? _run;
    Routine? _forkRoutine;
    double _stepShownTime;

    public Vector2 CollectedMoneyTextPosition => CollectedMoneyText.Object.Position;   // in pixels
    public Vector2 HeartsPosition => Healthbar.Object.Position;

    /// <summary>Whether the player can start or claim the current step. False for a moment after the step appears, in case they're still mashing buttons from the level.</summary>
    public bool CanPressStep => Clock.RealNow > _stepShownTime + PressDelay && InputSystem.IsDeliberatePressFor(_stepShownTime);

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

    /// <summary>Enables the play button only while the run has play points.</summary>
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

    /// <summary>Breaks a heart and drops it onto the sign of the level where the player lost it. Does nothing in free play.</summary>
    void PlayHeartLost(int heartIndex)
    {
        if (_view.Find(_run!.CurrentNode?.Id) is not { } sign)
            return;
        FallingHeart.Drop(Object, Healthbar.GetHeartPosition(heartIndex), _view.Camera.Camera.ToScreen(sign.SignPosition), sign.Shake);
        AudioManager.Instance.Play2D(HeartLostAudio);
        this.WaitRealtime(() => AudioManager.Instance.Play2D(HeartLostSting), StingDelay);
    }

    /// <summary>Closes the map on the next frame. If it closed immediately, the menu would react to the same key press.</summary>
    void ExitByKey()
    {
        if (Object.ActiveInScene)
            this.WaitRealtime(() => ExitButton.Click(), 0);
    }

    /// <summary>Starts the next level or claims the next reward. Ignores steps that have only just appeared, so double-clicking a reward doesn't also start the level after it.</summary>
    void PressCurrentNode()
    {
        if (CanPressStep)
            _view.Find(_run!.CurrentNode?.Id)?.Press();
    }

    void OnNodeChanged(CampaignNodeData step, CampaignNodeState prev, CampaignNodeState next) => DrawStep();

    void DrawStep()
    {
        _stepShownTime = Clock.RealNow;
        CampaignNodeView? currentNode = _view.Find(_run!.CurrentNode?.Id);
        _forkRoutine?.Stop();
        (StepPanel.Active, ForkPanel.Active) = (currentNode != null, false);
        if (currentNode == null)
        {
            _forkRoutine = Run(ShowRoutes());
            return;
        }
        bool isLevel = currentNode.InfoBase is CampaignNodeInfo_Level;
        LevelCard.Active = isLevel;
        PlayButton.EnableRootGO(isLevel);
        ClaimButton.EnableRootGO(!isLevel);
        if (!isLevel || LevelManager.Inst.GetLevelInfoBySceneName(currentNode.InfoBase.SceneName) is not { } level)
            return;
        CampaignStats stats = _view.Manager.GetCurrentRunStats();
        LevelText.Text = MFormat.Localize(level.LocalizationKey);
        ProgressText.Text = MFormat.Localize("Campaign.Progress", stats.LevelsCompleted + 1, stats.TotalLevels);
        Danger.Draw(level);
    }

    /// <summary>Waits until the player has stopped pressing keys, then shows the routes. Choosing one is final, so it mustn't happen by accident.</summary>
    IEnumerator<After> ShowRoutes()
    {
        yield return InputSystem.WaitForIdle(CampaignNodeView.ShowDelay);
        ForkPanel.Active = true;
        List<CampaignNodeView> routes = _view.GetChoosableNodes();
        for (int i = 0; i < RouteCards.Count; i++)
            RouteCards[i].Draw(routes.ElementAtOrDefault(i));
    }
}
