namespace Mirevale.Effects;

/// <summary>Rotates an object at a constant speed. Each object starts at a different angle, so neighbours aren't in sync.</summary>
public class SimpleRotationAnimator : Component
{
    public float _speed;   // degrees per second, counter-clockwise
    public bool _unscaledTime = true;   // ignores slow motion and pauses

    protected override void OnCreated() => Object.LocalAngle += Object.Id % 360;

    protected override void OnFrame() => Object.LocalAngle += _speed * (_unscaledTime ? Clock.RealDelta : Clock.Delta);
}
