namespace Engine;

/// <summary>
/// A spring with a damper as a motor of the solver: it runs at the speed at which the spring would pull no more by the end of the substep, with the
/// force that the spring has.
/// </summary>
readonly ref struct Servo(float stiffness, float damper, float maxForce, float error, float speed, float time)
{
    readonly float _unlimitedForce = MathF.Abs(stiffness * (error - speed * time) - damper * speed);

    public float Speed => stiffness > 0 ? stiffness * error / (damper + stiffness * time) : 0;
    public float Force => MathF.Min(maxForce, _unlimitedForce);

    /// <summary>What its limit leaves of the spring and the damper.</summary>
    public float LimitFactor => _unlimitedForce > maxForce ? maxForce / _unlimitedForce : 1;
}
