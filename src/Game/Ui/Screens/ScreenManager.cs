using Mirevale.Services.Ads;

namespace Mirevale.Ui.Screens;

/// <summary>Opens screens by their data, on layers that lie over each other, and keeps some of the closed ones for the next time.</summary>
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

    /// <summary>Placed, but not shown yet.</summary>
    public event Action<UIContainer>? OnScreenCreated;

    /// <summary>The player wanted to go back while no screen was in front.</summary>
    public readonly Signal<Action> OnNothingToClose = new();

    public void Init()
    {
        inst = this;
        Canvas = new Canvas { Order = CanvasOrder.Screens };
        _screensRoot = Object.Add(new SceneObject("Screens") { Canvas });
    }

    /// <summary>A screen, a menu or an overlay lies over the scene.</summary>
    public bool IsCovered
    {
        get
        {
            UiInput.HitsAt(App.Size / 2, _hits);
            return _hits.Exists(static hit => hit.Canvas is { Kind: CanvasKind.Screen, Order: >= CanvasOrder.Screens });
        }
    }

    /// <summary>Something is asked or told over the pages. Another page would open beneath it.</summary>
    public bool HasDialog => _openedScreens.Exists(static screen => screen.Layer > 0);

    /// <summary>Nothing is open, or only screens of this class.</summary>
    public bool HasOnly<TScreen>() => _openedScreens.TrueForAll(static screen => screen is TScreen);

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

    /// <summary>Whether there is a screen for such data: a button that opens none is better hidden.</summary>
    public static bool Has<TData>() where TData : IContainerData => Assets.Has<UIContainerInfo>(InfoFolder + typeof(TData).Name);

    /// <summary>Reads and builds behind a loading picture what the first of such screens needs: it would halt the moment in which it opens.</summary>
    public static void Preload<TData>() where TData : IContainerData => _ = Assets.Get<UIContainerInfo>(InfoFolder + typeof(TData).Name)!.TemplateRef.Asset!.Sample;

    /// <summary>Null if there is no such screen.</summary>
    public UIContainer? Create<TData>(TData data) where TData : IContainerData
    {
        string name = typeof(TData).Name;
        if (!Has<TData>())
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
        var model = template.Sample.Get<UIContainer>()!;
        UIContainer screen = Reuse(model.GetType()) ?? Make(template, LayerOf(model.Layer));
        screen.Object.SiblingIndex = int.MaxValue;
        OnScreenCreated?.Invoke(screen);
        UiInput.CancelPresses();
        screen.Show(data);
        if (screen.State.Value != UIContainerState.IsClosed)
            _openedScreens.Add(screen);
        return screen;
    }

    /// <summary>Every open screen of exactly this class.</summary>
    public void HideAllCurrent<TScreen>()
    {
        foreach (UIContainer screen in _openedScreens.FindAll(static screen => screen.GetType() == typeof(TScreen)))
            screen.Hide();
    }

    /// <summary>For a screen that needs the world behind it: until it gives them back, the others aren't seen.</summary>
    public void ShowOthers(UIContainer screen, bool show)
    {
        foreach (UIContainer other in _openedScreens.Where(other => other != screen))
            SetVisible(other, show);
    }

    /// <summary>What belongs to the running scene.</summary>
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

    /// <summary>Does what the controls of the frontmost screen would do. While an overlay covers the screen, it does nothing.</summary>
    void CloseFrontScreen()
    {
        if (!IsCovered)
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

    SceneObject LayerOf(int layer)
    {
        for (int n = _screensRoot.Children.Count; n <= layer; n++)
            _screensRoot.Add(new SceneObject($"Layer_{n}"));
        return _screensRoot.Children[layer];
    }

    UIContainer? Reuse(Type type)
    {
        UIContainer? screen = _availableScreens.Find(screen => screen.GetType() == type);
        if (screen != null)
            _availableScreens.Remove(screen);
        return screen;
    }

    UIContainer Make(Template template, SceneObject layer)
    {
        var screen = template.Create<UIContainer>(layer);
        screen.State.OnChanged += (_, state) => OnStateChanged(screen, state);
        return screen;
    }

    void OnStateChanged(UIContainer screen, UIContainerState state)
    {
        if (state == UIContainerState.Showing || state == UIContainerState.Closing && screen == _openedScreens.LastOrDefault())   // of several that close together only one is heard
            UIMisc.Instance.PlaySwooshSound();
        switch (state)
        {
            case UIContainerState.Showing when screen.HidesBanner:
                AdManager.Inst.BannerPush(false);
                break;
            case UIContainerState.Closing when screen.HidesBanner:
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
        SetVisible(screen, true);   // it may have ended behind one that needs the world
        _availableScreens.Add(screen);
    }
}
