namespace Mirevale.Ui.Screens.Kit;

/// <summary>Slides the knob of a switch to its side, and lets a click be heard.</summary>
public class ToggleStyle : Component, IClick
{
    /// <summary>From one side to the other, in real seconds.</summary>
    const float Duration = 0.12f;

    public Toggle Toggle;
    public Image Background;
    public UiRect Knob;

    /// <summary>Of the knob from the middle to either side.</summary>
    public float KnobOffset;

    /// <summary>0 is off, 1 is on. Null until it is first seen: a switch appears as it stands.</summary>
    float? _knobPosition;

    void IClick.OnClick(UiPointer pointer) => UIMisc.Instance.PlaySwitchSound();

    protected override void OnEnabled() => _knobPosition = null;

    protected override void OnLateFrame()
    {
        float wanted = Toggle.On ? 1 : 0, step = Clock.RealDelta / Duration;
        if (_knobPosition == wanted)
            return;
        float side = _knobPosition is { } before ? Math.Clamp(wanted, before - step, before + step) : wanted;
        _knobPosition = side;
        Knob.Shift = new(float.Lerp(-KnobOffset, KnobOffset, side), 0);
        Background.Color = Color.Lerp(Palette.DarkGrey, Palette.Mint, side);
    }
}
