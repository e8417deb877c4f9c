using Mirevale.Services.Ads;

namespace Mirevale.Ui.Screens;

/// <summary>Opens and closes screens. The type of the data passed in determines which screen opens.</summary>
public class ScreenManager : Component
{
    internal const string InfoFolder = "Content/Screens/";

    public static ScreenManager inst;

    readonly EngineLogger _log = new("ScreenManager");
    readonly List<UIContainer> _openedScreens = [], _availableScreens = [], _tempScreensList = [];
    readonly List<UiHit> _hits = [];
    SceneObject _screensRoot;
    bool _isPortrait;

    internal Canvas Canvas { get; private set; }

    /// <summary>Raised just before a new screen appears.</summary>
    public event Action<UIContainer>? OnScreenCreated;

    /// <summary>Raised when the player presses Back and no screen is open.</summary>
    public readonly Signal<Action> OnNothingToClose = new();

    public void Init()
    {
        inst = this;
        Canvas = new Canvas { Order = CanvasOrder.Screens };
        _screensRoot = Object.Add(new SceneObject("Screens") { Canvas });
    }

    /// <summary>Whether a screen, menu or overlay covers the middle of the window.</summary>
    public bool IsSceneCovered
    {
        get
        {
            UiInput.FindHits(App.Size / 2, _hits);
            return _hits.Exists(static hit => hit.Canvas is { Kind: CanvasKind.Screen, Order: >= CanvasOrder.Screens });
        }
    }

    /// <summary>Whether a dialog is open. New pages would open behind it.</summary>
    public bool HasDialog => _openedScreens.Exists(static screen => screen.Layer > 0);

    public bool HasNoScreensExcept<TScreen>() => _openedScreens.TrueForAll(static screen => screen is TScreen);

    public void Tick()
    {
        _tempScreensList.Clear();
        _tempScreensList.AddRange(_openedScreens);
        if (_isPortrait != App.IsPortrait)
        {
            _isPortrait = !_isPortrait;
            _tempScreensList.ForEach(static screen => screen.OnOrientationChanged());
        }
        foreach (UIContainer screen in _tempScreensList)
            screen.OnTick();
        if (InputSystem.GetKeyDown(InputAction.Back) && (HasDialog || KeyEventHandler.InstanceIfExist?.FireCloseEvent() != true))
            CloseFrontScreen();
    }

    /// <summary>Returns whether there is a screen for this type of data.</summary>
    public static bool HasScreenFor<TData>() where TData : IContainerData => Assets.Has<UIContainerInfo>(InfoFolder + typeof(TData).Name);

    /// <summary>Builds a screen's template ahead of time, e.g. behind the loading screen, so the game doesn't freeze when the screen first opens.</summary>
    public static void Preload<TData>() where TData : IContainerData => _ = Assets.Get<UIContainerInfo>(InfoFolder + typeof(TData).Name)!.TemplateRef.Asset!.Sample;

    /// <summary>Opens the screen for this type of data. Returns null if there is none.</summary>
    public UIContainer? Create<TData>(TData data) where TData : IContainerData
    {
        string name = typeof(TData).Name;
        if (!HasScreenFor<TData>())
        {
            _log.Error($"Can't find UIContainerInfo for IContainerData '{name}'");
            return null;
        }
        if (Assets.Get<UIContainerInfo>(InfoFolder + name)?.TemplateRef.Asset is { } template)
            return Create(template, data);
        _log.Error($"PrefabRef asset for UIContainer '{name}' is not assigned!");
        return null;
    }

    public UIContainer Create<TData>(Template template, TData data) where TData : IContainerData
    {
        var sample = template.Sample.Get<UIContainer>()!;
        UIContainer screen = TakeReusableScreen(sample.GetType()) ?? CreateScreen(template, GetLayer(sample.Layer));
        screen.Object.SiblingIndex = int.MaxValue;
        OnScreenCreated?.Invoke(screen);
        UiInput.CancelPresses();
        screen.Show(data);
        if (screen.State.Value != UIContainerState.IsClosed)
            _openedScreens.Add(screen);
        return screen;
    }

    /// <summary>Closes all open screens of exactly this type.</summary>
    public void HideAllCurrent<TScreen>()
    {
        foreach (UIContainer screen in _openedScreens.FindAll(static screen => screen.GetType() == typeof(TScreen)))
            screen.Hide();
    }

    /// <summary>Hides or shows all other open screens, e.g. to reveal the scene behind them.</summary>
    public void SetOthersVisible(UIContainer screen, bool isVisible)
    {
        foreach (UIContainer other in _openedScreens.Where(other => other != screen))
            SetVisible(other, isVisible);
    }

    /// <summary>Closes all screens that belong to the current scene.</summary>
    public void HideAll()
    {
        foreach (UIContainer screen in _openedScreens.FindAll(static screen => !screen.OutlivesScene))
            screen.Hide();
    }

    public bool TryGetScreen(Type type, out UIContainer? container)
    {
        container = null;
        foreach (UIContainer screen in _openedScreens)
            if (screen.GetType() == type)
                container ??= screen;
        return container != null;
    }

    /// <summary>Clicks the front screen's close button, or its background if it has none. If a context menu is open, closes that instead.</summary>
    void CloseFrontScreen()
    {
        if (!IsSceneCovered)
            OnNothingToClose.Handlers?.Invoke();
        else if (_hits[0].Object.GetInParents<UIContainer>() is { IsOpen: true } screen)
            Close(screen);
        else
            _hits[0].Object.GetInParents<OptionsPopupManager>()?.Show(false);
    }

    static void SetVisible(UIContainer screen, bool isVisible)
    {
        UiGroup group = screen.Object.Get<UiGroup>() ?? screen.Object.Add(new UiGroup());
        (group.Alpha, group.BlocksPointer) = (isVisible ? 1 : 0, isVisible);
    }

    static void Close(UIContainer screen)
    {
        if (screen.GetInChildren<CloseButton>() is not { RootIsActive: true } button)
            screen.GetInChildren<UIBackgroundClickMask>()?.Click();
        else if (button.IsInteractable)
            button.Click();
    }

    SceneObject GetLayer(int layer)
    {
        for (int n = _screensRoot.Children.Count; n <= layer; n++)
            _screensRoot.Add(new SceneObject($"Layer_{n}"));
        return _screensRoot.Children[layer];
    }

    UIContainer? TakeReusableScreen(Type type)
    {
        UIContainer? screen = _availableScreens.Find(screen => screen.GetType() == type);
        if (screen != null)
            _availableScreens.Remove(screen);
        return screen;
    }

    UIContainer CreateScreen(Template template, SceneObject layer)
    {
        var screen = template.Create<UIContainer>(layer);
        screen.State.OnChanged += (_, state) => OnStateChanged(screen, state);
        return screen;
    }

    void OnStateChanged(UIContainer screen, UIContainerState state)
    {
        if (state == UIContainerState.Showing || state == UIContainerState.Closing && screen == _openedScreens.LastOrDefault())   // if several screens close together, play only one sound
            UIMisc.Instance.PlaySwooshSound();
        switch (state)
        {
            case UIContainerState.Showing when screen.HidesAdBanner:
                AdManager.Inst.BannerPush(false);
                break;
            case UIContainerState.Closing when screen.HidesAdBanner:
                AdManager.Inst.BannerPop();
                break;
            case UIContainerState.IsClosed:
                Recycle(screen);
                break;
        }
    }

    void Recycle(UIContainer screen)
    {
        _openedScreens.Remove(screen);
        if (screen.DestroyOnHide)
        {
            screen.Object.Destroy();
            return;
        }
        SetVisible(screen, true);   // another screen may have hidden it
        _availableScreens.Add(screen);
    }
}
