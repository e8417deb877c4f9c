using Mirevale.Ui.Screens.Animators;

namespace Mirevale.Ui.Screens;

/// <summary>A screen, dialog or panel. Show and Hide can interrupt each other at any time.</summary>
public abstract class UIContainer : Component
{
    readonly EngineLogger _log = new("UIContainer");

    public UiRect Root;   // inactive while the screen is hidden
    public UiGroup? RootFadeGroup;   // invisible for the first few frames, while the content is being filled in
    public int FramesToFadeRoot;
    public UIContainerAnimatorBase ContainerAnimator;
    public bool startShown;
    public bool HideOnBackgroundClick;
    public int Layer;   // higher layers are in front
    public bool DestroyOnHide = true;   // if false, the screen is reused the next time it opens
    public bool OutlivesScene;   // if false, the screen closes with its scene
    public bool HidesAdBanner;

    UIBackgroundClickMask? _backgroundClickMask;
    bool _didInit, _isDisposing;
    int _latestTransitionId;

    public MReactiveProperty<UIContainerState> State { get; } = new(UIContainerState.None);

    public bool IsShown => State.Value == UIContainerState.IsShown;

    /// <summary>Whether the screen is visible or about to be. False as soon as it starts to close.</summary>
    public bool IsOpen => this.Exists() && State.Value is UIContainerState.Showing or UIContainerState.IsShown;

    public virtual Type UIContainerType => GetType();

    /// <summary>The type of the screen's data, or null if it needs none.</summary>
    public virtual Type? DataType => null;

    public virtual int Priority => 0;

    public virtual bool CanCloseOnBackgroundClickCondition() => true;

    /// <summary>Called once, before the screen first appears. Subscribe to buttons here.</summary>
    public abstract void Init();

    /// <summary>Called every frame while the screen is open.</summary>
    public virtual void OnTick()
    {
    }

    public abstract void OnShow();

    /// <summary>Called when the window switches between landscape and portrait while the screen is open.</summary>
    public virtual void OnOrientationChanged()
    {
    }

    public abstract void OnHide();

    public virtual void OnDispose()
    {
    }

    public void Show()
    {
        if (IsOpen)
            return;
        BeginTransition(UIContainerState.Showing, PrepareContent, ContainerAnimator.Show, UIContainerState.IsShown);
        if (FramesToFadeRoot > 0 && RootFadeGroup != null)
            Run(FadeRoot(RootFadeGroup));
    }

    public void Show<TData>(TData data) where TData : IContainerData
    {
        ((UIContainer<TData>)this).SetData(data);
        Show();
    }

    public void Hide()
    {
        if (State.Value is not (UIContainerState.Closing or UIContainerState.IsClosed))
            BeginTransition(UIContainerState.Closing, InvokeOnHide, ContainerAnimator.Hide, UIContainerState.IsClosed);
    }

    public void Dispose()
    {
        if (_isDisposing)
            return;
        _isDisposing = true;
        OnDispose();
    }

    protected override void OnCreated()
    {
        State.SetValueWithoutNotify(startShown ? UIContainerState.IsShown : UIContainerState.IsClosed);
        ContainerAnimator.Init(this);
    }

    protected override void OnDestroyed() => Dispose();

    void BeginTransition(UIContainerState transitionState, Action prepare, Action<ContainerAnimationArgs> animate, UIContainerState finalState)
    {
        int transitionId = ++_latestTransitionId;
        SetState(transitionState);
        prepare();
        if (transitionId == _latestTransitionId)
            animate(new(Instant: false, Callback: () => EndTransition(transitionId, finalState)));
    }

    void EndTransition(int transitionId, UIContainerState state)
    {
        if (transitionId == _latestTransitionId)
            SetState(state);
    }

    /// <summary>Changes the state. Blocks input during animations, so the second half of a double click doesn't hit anything.</summary>
    void SetState(UIContainerState state)
    {
        if (Root.Object.Get<UiGroup>() is { } group)
            group.Interactable = state == UIContainerState.IsShown;
        State.Value = state;
    }

    void PrepareContent()
    {
        if (!_didInit)
        {
            _didInit = true;
            _backgroundClickMask = GetInChildren<UIBackgroundClickMask>(includeInactive: true);
            _backgroundClickMask?.OnClickEvent += OnBackgroundClick;
            Init();
        }
        OnShow();
    }

    /// <summary>Calls <see cref="OnHide"/>. Only logs exceptions, because a screen that fails to close would block the game for good.</summary>
    void InvokeOnHide()
    {
        try
        {
            OnHide();
        }
        catch (Exception e)
        {
            _log.Error($"{Object.Path}: {e}");
        }
    }

    void OnBackgroundClick()
    {
        if (HideOnBackgroundClick && CanCloseOnBackgroundClickCondition())
            Hide();
    }

    IEnumerator<After> FadeRoot(UiGroup group)
    {
        group.Alpha = 0;
        yield return After.Frames(FramesToFadeRoot);
        group.Alpha = 1;
    }
}
