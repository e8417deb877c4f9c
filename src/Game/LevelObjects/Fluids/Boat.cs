using Korvo.Audio;

namespace Mirevale.LevelObjects.Fluids;

/// <summary>A motor boat that drives on by itself as long as it is in water, and for a moment longer.</summary>
public class Boat : Component, ITriggerListener
{
    const float TimeAfterWater = 0.5f, TurnsPerSecond = 5;

    public Body Rb;

    /// <summary>In newtons along its own way, and in newton metres: more lifts the bow.</summary>
    public float EngineForce, EngineTorque;
    public Particles Bubbles;

    /// <summary>As high as it is drawn, less and less and more again: so it turns.</summary>
    public SceneObject Screw;
    public AudioSource Engine;

    /// <summary>When it comes into the water.</summary>
    public AudioInfoSO Splash;

    float _inWaterTimer;

    public bool IsInWater => _inWaterTimer > 0;

    public void TriggerStays(Collider own, Collider other)
    {
        if (!Enabled || other.Object.Get<Fluid>() == null)
            return;
        if (!IsInWater)
            Start();
        _inWaterTimer = TimeAfterWater;
    }

    protected override void OnFixedStep()
    {
        if (!IsInWater)
            return;
        Rb.Push(Object.Right * EngineForce);
        Rb.Twist(Object.Mirrored ? -EngineTorque : EngineTorque);
        _inWaterTimer -= (float)Clock.Step;
        if (!IsInWater)
            Stop();
    }

    protected override void OnFrame()
    {
        if (IsInWater)
            Screw.Scale = new(1, MathF.Cos((float)Clock.Now * TurnsPerSecond * MathF.Tau));
    }

    protected override void OnDisabled()
    {
        _inWaterTimer = 0;
        Stop();
    }

    void Start()
    {
        Bubbles.Emits = true;
        Engine.Play();
        AudioManager.Instance.Play(Splash, new() { Position = Object.Position, IsSpatial = true });
    }

    void Stop()
    {
        Bubbles.Emits = false;
        Engine.Stop();
    }
}
