namespace Mirevale.Ui.Screens.Kit;

/// <summary>Animates a toggle's knob and plays a sound when the toggle is clicked.</summary>
public class ToggleStyle : Component, IClick
{
    const float Duration = 0.12f;   // seconds, real time

    public Toggle Toggle;
    public Image Background;
    public UiRect Knob;
    public float KnobOffset;   // distance from the middle to either end

    /// <summary>From 0 (off) to 1 (on). Null when the toggle appears, so it starts without an animation.</summary>
    float? _knobPosition;

    void IClick.OnClick(UiPointer pointer)
    {
        if (!pointer.IsDoubleClick)
            UIMisc.Instance.PlaySwitchSound();
    }

    protected override void OnEnabled() => _knobPosition = null;

    protected override void OnLateFrame()
    {
        float target = Toggle.IsOn ? 1 : 0, step = Clock.RealDelta / Duration;
        if (_knobPosition == target)
            return;
        float position = _knobPosition is { } previous ? Math.Clamp(target, previous - step, previous + step) : target;
        _knobPosition = position;
        Knob.Shift = new(float.Lerp(-KnobOffset, KnobOffset, position), 0);
        Background.Color = Color.Lerp(Palette.DarkGrey, Palette.Mint, position);
    }
}
