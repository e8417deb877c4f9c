namespace Mirevale.Unused.Widgets;

/// <summary>A button that fills and empties while held down, and reports its progress when released.</summary>
public class RisingButton : UIButton
{
    public float speed = 5;   // radians per second
    public Image progressImage;

    float _rawProgress;

    /// <summary>Raised every frame while the button is held down, with the progress from 0 to 1.</summary>
    public event Action<float>? updateEvent;
    public event Action<float>? endEvent;

    public RisingButtonState risingButtonState { get; private set; }

    public float GetProgress() => MathF.Sin(_rawProgress) * 0.5f + 0.5f;

    /// <summary>Resets the button so it can be used again.</summary>
    public void Initialize()
    {
        (_rawProgress, progressImage.Fill, risingButtonState) = (-MathF.PI / 2, 0, RisingButtonState.none);
    }

    protected override void OnCreated()
    {
        Initialize();
        OnDownEvent += _ => Begin();
        OnUpEvent += _ => End();
        OnClickEvent += _ => End();
    }

    protected override void OnFrame()
    {
        if (risingButtonState != RisingButtonState.active || !isPressed)
            return;
        _rawProgress += Clock.Delta * speed;
        progressImage.Fill = GetProgress();
        updateEvent?.Invoke(GetProgress());
    }

    void Begin()
    {
        if (risingButtonState == RisingButtonState.none)
            risingButtonState = RisingButtonState.active;
    }

    void End()
    {
        if (risingButtonState != RisingButtonState.active)
            return;
        risingButtonState = RisingButtonState.end;
        endEvent?.Invoke(GetProgress());
    }
}
