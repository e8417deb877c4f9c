using Korvo.Audio;

namespace Mirevale.LevelObjects.Fluids;

/// <summary>A motorboat that drives by itself while it's in water.</summary>
public class Boat : Component, ITriggerListener
{
    const float EngineRunOnTime = 0.5f,   // seconds the engine keeps running after the boat leaves the water
        TurnsPerSecond = 5;   // how fast the propeller appears to spin

    public Body Rb;
    public float EngineForce,   // newtons
        EngineTorque;   // newton metres; higher values lift the bow
    public Particles Bubbles;

    /// <summary>Whether the boat only starts once the player is in the water, and stops again when they reach a stage.</summary>
    public bool FetchesPlayer;

    public SceneObject Propeller;   // scaled vertically so it appears to spin
    public AudioSource EngineSound;
    public AudioInfoSO SplashSound;   // plays when the boat enters the water

    float _inWaterTimer;
    bool _isPlayerAfloat, _isRunning, _isHalted;

    public bool IsInWater => _inWaterTimer > 0;

    public void TriggerStays(Collider own, Collider other)
    {
        if (!Enabled || other.Object.Get<Fluid>() == null)
            return;
        if (!IsInWater)
            AudioManager.Instance.Play(SplashSound, new() { Position = Object.Position, IsSpatial = true });
        _inWaterTimer = EngineRunOnTime;
    }

    /// <summary>Stops the boat at an obstacle until <see cref="Resume"/> is called. Does nothing while the boat drives without the player.</summary>
    [SceneCall]
    public void Halt() => _isHalted = _isPlayerAfloat;

    [SceneCall]
    public void Resume() => _isHalted = false;

    protected override void OnFixedStep()
    {
        _isPlayerAfloat = SController.PlayerFigure is { IsFree: true } player && (_isPlayerAfloat || player.physicsController.IsInFluid);
        _isHalted &= _isPlayerAfloat;
        SetRunning(IsInWater && !_isHalted && (_isPlayerAfloat || !FetchesPlayer));
        _inWaterTimer -= Clock.Step;
        if (!_isRunning)
            return;
        Rb.AddForce(Object.Right * EngineForce);
        Rb.AddTorque(Object.Mirrored ? -EngineTorque : EngineTorque);
    }

    protected override void OnFrame()
    {
        if (_isRunning)
            Propeller.Scale = new(1, MathF.Cos((float)Clock.Now * TurnsPerSecond * MathF.Tau));
    }

    protected override void OnDisabled()
    {
        _inWaterTimer = 0;
        SetRunning(false);
    }

    void SetRunning(bool isRunning)
    {
        if (isRunning == _isRunning)
            return;
        _isRunning = Bubbles.Emits = isRunning;
        if (isRunning)
            EngineSound.Play();
        else
            EngineSound.Stop();
    }
}
