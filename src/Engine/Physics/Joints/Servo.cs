namespace Engine;

/// <summary>
/// Makes one of the solver's motors act like a spring with a damper: it runs at the speed that would relax the spring by the end of the substep, limited
/// to the spring's force.
/// </summary>
readonly ref struct Servo(float stiffness, float damper, float maxForce, float error, float speed, float time)
{
    readonly float _unlimitedForce = MathF.Abs(stiffness * (error - speed * time) - damper * speed);

    public float Speed => stiffness > 0 ? stiffness * error / (damper + stiffness * time) : 0;
    public float Force => MathF.Min(maxForce, _unlimitedForce);

    /// <summary>How much of the spring's and the damper's force the limit allows, from 0 to 1.</summary>
    public float LimitFactor => _unlimitedForce > maxForce ? maxForce / _unlimitedForce : 1;
}
