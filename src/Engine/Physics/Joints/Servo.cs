namespace Engine;

/// <summary>
/// A spring with a damper as a motor of the solver: it runs at the speed at which the spring would pull no more by the end of the substep, with the
/// force that the spring has.
/// </summary>
readonly ref struct Servo(float stiffness, float damper, float most, float error, float speed, float time)
{
    readonly float _wanted = MathF.Abs(stiffness * (error - speed * time) - damper * speed);

    public float Speed => stiffness > 0 ? stiffness * error / (damper + stiffness * time) : 0;
    public float Force => MathF.Min(most, _wanted);

    /// <summary>What its limit leaves of the spring and the damper.</summary>
    public float Share => _wanted > most ? most / _wanted : 1;
}
