using Mirevale.Ui.Screens.Animators;

namespace Mirevale.Ui.Screens;

/// <summary>A screen, dialog or panel that is shown and hidden. Of Show and Hide the later call wins, even in the middle of the other one.</summary>
public abstract class UIContainer : Component
{
    readonly EngineLogger _log = new("UIContainer");

    /// <summary>Switched on while anything of the screen is seen.</summary>
    public UiRect Root;

    /// <summary>Clear in the first frames of every show, while what it holds is still filled.</summary>
    public UiGroup? RootFadeGroup;
    public int FramesToFadeRoot;

    public UIContainerAnimatorBase ContainerAnimator;
    public bool startShown;
    public bool HideOnBackgroundClick;

    /// <summary>A higher one lies in front.</summary>
    public int Layer;

    /// <summary>Otherwise the screen manager keeps it for the next time.</summary>
    public bool DestroyOnHide = true;

    /// <summary>Otherwise it ends with the scene over which it was opened.</summary>
    public bool OutlivesScene;

    /// <summary>While it is open, no advertisement stands at the window's edge.</summary>
    public bool HidesBanner;

    UIBackgroundClickMask? _backgroundClickMask;
    bool _didInit, _isDisposing;
    int _newestRequest;

    public MReactiveProperty<UIContainerState> State { get; } = new(UIContainerState.None);

    public bool IsShown => State.Value == UIContainerState.IsShown;

    /// <summary>From the call of Show to that of Hide.</summary>
    public bool IsOpen => this.Exists() && State.Value is UIContainerState.Showing or UIContainerState.IsShown;

    public virtual Type UIContainerType => GetType();

    /// <summary>The class of what it shows; null if it needs nothing.</summary>
    public virtual Type? DataType => null;

    public virtual int Priority => 0;

    public virtual bool CanCloseOnBackgroundClickCondition() => true;

    /// <summary>Once, before it is first shown: the place to subscribe buttons.</summary>
    public abstract void Init();

    /// <summary>Every frame in which the screen manager has it open.</summary>
    public virtual void OnTick()
    {
    }

    public abstract void OnShow();

    /// <summary>While it is open the window became upright, or wide: for what stands in another order there.</summary>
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
        int request = ++_newestRequest;
        SetState(transitionState);
        prepare();
        if (request == _newestRequest)
            animate(new(Instant: false, Callback: () => EndTransition(request, finalState)));
    }

    void EndTransition(int request, UIContainerState state)
    {
        if (request == _newestRequest)
            SetState(state);
    }

    /// <summary>It can be pressed only while it stands: the second half of a double click hits neither what has just opened nor, once more, what fades away.</summary>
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

    /// <summary>A callback that fails must not leave the screen in front of the game, where nothing could close it any more.</summary>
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
