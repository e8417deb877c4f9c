namespace Mirevale.Ui.Screens.Kit;

/// <summary>Slides the knob of a switch to its side, and lets a click be heard.</summary>
public class ToggleLook : Component, IClick
{
    /// <summary>From one side to the other, in real seconds.</summary>
    const float Duration = 0.12f;

    public Toggle Toggle;
    public Image Ground;
    public UiRect Knob;

    /// <summary>Of the knob from the middle to either side.</summary>
    public float Way;

    /// <summary>0 is off, 1 is on. Null until it is first seen: a switch appears as it stands.</summary>
    float? _side;

    void IClick.OnClick(UiPointer pointer) => UIMisc.Instance.PlaySwitchSound();

    protected override void OnEnabled() => _side = null;

    protected override void OnLateFrame()
    {
        float wanted = Toggle.On ? 1 : 0, step = Clock.RealDelta / Duration;
        if (_side == wanted)
            return;
        float side = _side is { } before ? Math.Clamp(wanted, before - step, before + step) : wanted;
        _side = side;
        Knob.Shift = new(float.Lerp(-Way, Way, side), 0);
        Ground.Color = Color.Lerp(Paint.DarkGrey, Paint.Mint, side);
    }
}
