namespace Mirevale.Effects;

/// <summary>Turns evenly. Several in a row are out of step.</summary>
public class SimpleRotationAnimator : Component
{
    /// <summary>In degrees a second; counter-clockwise.</summary>
    public float _speed;

    /// <summary>Whatever the game's time does.</summary>
    public bool _unscaledTime = true;

    protected override void OnCreated() => Object.LocalAngle += Object.Id % 360;

    protected override void OnFrame() => Object.LocalAngle += _speed * (_unscaledTime ? Clock.RealDelta : Clock.Delta);
}
