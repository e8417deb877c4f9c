using Mirevale.Gameplay;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.LevelObjects.HandHolds;

/// <summary>A rod that hangs still until it is touched or held.</summary>
public class Grab : Component, IGrabListener
{
    public Body rodRb;

    /// <summary>Off, it moves from the start.</summary>
    public bool waitForGrab = true;

    /// <summary>A touch is enough.</summary>
    public bool waitForPlayerTouch = true;

    /// <summary>Back in its place when the player goes back to his checkpoint.</summary>
    public bool resetToStart = true;

    Transform2D _grabRodState;

    public void OnGrab(GrabLimb grabLimb, Body connectionRb) => rodRb.Kinematic = false;

    public void OnUngrab(GrabLimb grabLimb)
    {
    }

    [SceneCall]
    public void OnPlayerTouch()
    {
        if (waitForPlayerTouch)
            rodRb.Kinematic = false;
    }

    protected override void OnStarted()
    {
        _grabRodState = rodRb.Object.LocalTransform;
        rodRb.Kinematic = waitForGrab;
        this.Listen<OnInGameRestartEvent>(_ => Restore());
    }

    void Restore()
    {
        if (!resetToStart)
            return;
        (rodRb.Kinematic, rodRb.Velocity, rodRb.Spin) = (waitForGrab, default, 0);
        rodRb.Object.LocalTransform = _grabRodState;
    }
}
