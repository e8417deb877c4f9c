using Mirevale.Stick.Core.Hands;

namespace Mirevale.Gameplay.Stages.Ladder;

/// <summary>An invisible handle that's destroyed when the figure lets go.</summary>
public class LadderGrabUnit : Component, IGrabListener
{
    public void OnGrab(GrabLimb grabLimb, Body connectionRb)
    {
    }

    public void OnUngrab(GrabLimb grabLimb) => Object.Destroy();
}
