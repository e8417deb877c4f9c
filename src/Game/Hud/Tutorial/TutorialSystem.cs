using Mirevale.Core.DebugDrawing;
using Mirevale.Economy;
using Mirevale.Economy.Store;
using Mirevale.Gameplay;
using Mirevale.Hud.Tutorial.Actions;
using Mirevale.Hud.Tutorial.Conditions;
using Mirevale.Services.Analytics;

namespace Mirevale.Hud.Tutorial;

/// <summary>Runs the tutorial: starts the first child step whose conditions are met. Updates after the level.</summary>
[Order(2)]
public class TutorialSystem : Component, ISceneValidatable
{
    const double PollInterval = 0.1,   // seconds, real time
        SkipTimer = 60;   // seconds (real time) after the first completed step until the player can skip the rest
    const string FirstWeaponId = "weapon.Gun_0";   // the tutorial gives players the money to buy it

    public TutorialView View;
    public bool DrawDebug;   // shows the state of each step on screen

    readonly EngineLogger _log = new("Tutorial");
    readonly List<TutorialStep> _steps = [];
    readonly HashSet<TutorialStep> _completed = [];
    double _startTime, _nextPollTime, _lastCompletionTime;
    double? _firstCompletionTime;
    bool _isRunning;
    UIContainer? _skipDialog;

    public static bool IsTutorial => GameSystem.IsTutorial;

    public static void SetTutorialCompleted()
    {
        Prefs.Set(Game.TutorialCompletedKey, 1);
        Prefs.Save();
    }

    IEnumerable<string> ISceneValidatable.ValidateIn(string name, IReadOnlyList<SceneObject> scene)
    {
        List<TutorialObjectTag> tags = [.. scene.Concat(Assets.All<Template>("Prefabs/UI").Select(static template => template.Sample))
            .SelectMany(static root => root.GetAllInChildren<TutorialObjectTag>(includeInactive: true))];
        return from action in GetAllInChildren<TutorialAction_Tagged>(includeInactive: true)
            from tag in action.Tags
            where !tags.Exists(objectTag => objectTag.Matches(tag))
            select $"{action.Object.Path} refers to the unknown tag '{tag}'.";
    }

    protected override void OnCreated()
    {
        GetAllInChildren(_steps);
        foreach (TutorialStep step in _steps)
        {
            step.OnCompleted += OnStepCompleted;
            step.OnExited += _ => TryEnterStep();
        }
        View.SkipButton.OnClickEvent += ConfirmSkip;
        this.Listen<GameStartEvent>(_ => StartTutorial());
        this.Listen<OnInGameRestartEvent>(_ => _isRunning = View.Root.Active = true);   // the tutorial stops when the player dies, so resume it after the respawn
    }

    protected override void OnFrame()
    {
        if (!_isRunning)
            return;
        if (GameSystem.inst.HasEnded)
        {
            Stop();
            return;
        }
        double timeSinceFirstStep = Clock.RealNow - (_firstCompletionTime ?? Clock.RealNow);
        View.EnableSkipButton(timeSinceFirstStep > SkipTimer, (float)Math.Min(timeSinceFirstStep / SkipTimer, 1));
        _steps.ForEach(static step => step.Tick());
        if (Clock.RealNow > _nextPollTime)
            TryEnterStep();
        View.Tick();
        if (DrawDebug)
            DrawStepStates();
    }

    protected override void OnDestroyed() => Stop();

    void StartTutorial()
    {
        _isRunning = View.Root.Active = true;
        _startTime = _lastCompletionTime = Clock.RealNow;
        GiveTutorialMoney();
        Scenes.All<TutorialCondition>().ForEach(static condition => condition.Init());
        TryEnterStep();
        Game.GameEvents.OnTutorialEvent(new() { Type = TutorialAnalyticsEvent.EventType.Start });
    }

    static void GiveTutorialMoney()
    {
        Currency? price = Game.contentManager.GetProductInfo(FirstWeaponId)!.Price.GetCurrencyBy(CurrencyType.Money);
        bool isOwned = Game.DataController.GetProductData(FirstWeaponId)!.State == ShopProductState.Unlocked;
        if (price != null && !isOwned && !EconomyManager.Inst.CanBuyForCurrency(price))
            EconomyManager.Inst.Add(price);
    }

    /// <summary>Stops the tutorial, removes its hints and unblocks all controls.</summary>
    void Stop()
    {
        if (!_isRunning)
            return;
        _isRunning = View.Root.Active = false;
        if (_skipDialog.Exists())
            _skipDialog.Hide();
        ScreenManager.inst.HideAllCurrent<HintScreen>();
        Game.Inst.mInput.SimulatedInput.ClearTargets();
        Game.Inst.mInput.SimulatedInput.Enable(false);
    }

    void TryEnterStep()
    {
        _nextPollTime = Clock.RealNow + PollInterval;
        if (!_isRunning || _steps.Find(static step => step.CanEnter) is not { } step)
            return;
        Game.GameEvents.OnTutorialEvent(new() { Type = TutorialAnalyticsEvent.EventType.StepStarted, Step = step.Object.Name });
        step.Enter();
    }

    void OnStepCompleted(TutorialStep step)
    {
        string name = step.Object.Name;
        float seconds = (float)(Clock.RealNow - _lastCompletionTime);
        _lastCompletionTime = Clock.RealNow;
        _firstCompletionTime ??= Clock.RealNow;
        _log.Info($"Step '{name}' Took {seconds}");
        Game.GameEvents.OnTutorialEvent(new() { Type = TutorialAnalyticsEvent.EventType.StepCompleted, Step = name, TimeSeconds = seconds });
        if (_completed.Add(step))
            Game.Analytics.LogEventFromParameters("Tutorial_v2_Step", new("TutorialStep_Dim", name), new("TutorialSeconds_Dim", (int)(Clock.RealNow - _startTime)));
    }

    void ConfirmSkip() => _skipDialog = MessageScreen.YesNo(MFormat.Localize("Tutorial.Skip.Title"), MFormat.Localize("Tutorial.Skip.Message"), shouldSkip =>
    {
        if (!shouldSkip || !_isRunning)
            return;
        Game.GameEvents.OnButtonClick("tutorial_skip");
        GameSystem.inst.ForceFinishGame(GameResult.Win);
    });

    void DrawStepStates()
    {
        float size = 0.01f * App.Size.X;
        foreach ((int i, TutorialStep step) in _steps.Index())
            MDraw.TextGUI($"{step.Object.Name}: {step.State}", new(10 * size, App.Size.Y - (10 + 2 * i) * size), Color.White, size, drawBackground: true);
    }
}
