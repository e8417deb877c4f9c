using Mirevale.Stick.Core.Hands;

namespace Mirevale.Gameplay.Stages.Ladder;

/// <summary>Something to hold on to, for as long as somebody does.</summary>
public class LadderGrabUnit : Component, IGrabListener
{
    public void OnGrab(GrabLimb grabLimb, Body connectionRb)
    {
    }

    public void OnUngrab(GrabLimb grabLimb) => Object.Destroy();
}
