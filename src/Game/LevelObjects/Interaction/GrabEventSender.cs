using Mirevale.Gameplay.Roles;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.LevelObjects.Interaction;

/// <summary>Raises events when a figure grabs or releases this object.</summary>
public class GrabEventSender : Component, IGrabListener
{
    public bool isPlayerOnly;
    public SceneEvent OnGrabEvent = new();
    public SceneEvent OnUngrabEvent = new();

    public void OnGrab(GrabLimb grabLimb, Body connectionRb) => Send(OnGrabEvent, grabLimb);

    public void OnUngrab(GrabLimb grabLimb) => Send(OnUngrabEvent, grabLimb);

    void Send(SceneEvent sceneEvent, GrabLimb hand)
    {
        if (!isPlayerOnly || hand.limb.GetInParents<SPlayer>() != null)
            sceneEvent.Invoke();
    }
}
