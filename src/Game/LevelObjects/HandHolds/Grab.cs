using Mirevale.Gameplay;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.LevelObjects.HandHolds;

/// <summary>A rod that hangs still until a figure grabs it or the player touches it.</summary>
public class Grab : Component, IGrabListener
{
    public Body rodRb;
    public bool waitForGrab = true;   // if off, the rod can move from the start
    public bool waitForPlayerTouch = true;   // whether a touch is enough to release the rod
    public bool resetToStart = true;   // when the player returns to a checkpoint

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
