using Korvo.Audio;

namespace Mirevale.LevelObjects.Fluids;

/// <summary>A motor boat that drives on by itself as long as it is in water, and for a moment longer.</summary>
public class Boat : Component, ITriggerListener
{
    const float EngineRunOnTime = 0.5f, TurnsPerSecond = 5;

    public Body Rb;

    /// <summary>In newtons along its own way, and in newton metres: more lifts the bow.</summary>
    public float EngineForce, EngineTorque;
    public Particles Bubbles;

    /// <summary>It lies there until the player is in the water, then drives after him, and waits again as soon as he stands on a stage.</summary>
    public bool FetchesPlayer;

    /// <summary>As high as it is drawn, less and less and more again: so it turns.</summary>
    public SceneObject Propeller;
    public AudioSource EngineSound;

    /// <summary>When it comes into the water.</summary>
    public AudioInfoSO SplashSound;

    float _inWaterTimer;
    bool _hasPlayer, _isRunning, _isHalted;

    public bool IsInWater => _inWaterTimer > 0;

    public void TriggerStays(Collider own, Collider other)
    {
        if (!Enabled || other.Object.Get<Fluid>() == null)
            return;
        if (!IsInWater)
            AudioManager.Instance.Play(SplashSound, new() { Position = Object.Position, IsSpatial = true });
        _inWaterTimer = EngineRunOnTime;
    }

    /// <summary>For something that bars its way, unless it comes without the player.</summary>
    [SceneCall]
    public void Halt() => _isHalted = _hasPlayer;

    [SceneCall]
    public void GoOn() => _isHalted = false;

    protected override void OnFixedStep()
    {
        _hasPlayer = SController.PlayerFigure is { IsFree: true } player && (_hasPlayer || player.physicsController.IsInFluid);
        _isHalted &= _hasPlayer;
        SetRunning(IsInWater && !_isHalted && (_hasPlayer || !FetchesPlayer));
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
