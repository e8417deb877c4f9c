using Mirevale.Core.Bodies;
using Mirevale.Gameplay.View;
using Mirevale.LevelObjects.Loose;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Hangs up a dustbin and turns it, with whoever holds on to it.</summary>
public abstract class TrashBoxHelper : LevelHelper
{
    /// <summary>Half the height of the view.</summary>
    const float View = 12;

    public Body? trashBoxRb;

    /// <summary>Newton metres that it is turned by, for each second of a step. Its MaxSpin says how fast it gets.</summary>
    public float controllTorque = 2;

    public SceneObject trashBox => trashBoxRb!.Object;

    [SceneCall]
    public void OnGrabTrashBox() => Show(trashBox, View);

    [SceneCall]
    public void OnUngrabTrashBox() => CameraFollow.inst!.StopTempFollow();

    protected override void OnStarted()
    {
        trashBox.Add(Hanger());
        if (trashBox.Get<StartsOver>() == null)
            trashBox.Add(new StartsOver());
        var hands = new GrabEventSender { isPlayerOnly = true };
        hands.OnGrabEvent.Add(OnGrabTrashBox);
        hands.OnUngrabEvent.Add(OnUngrabTrashBox);
        trashBox.Add(hands);
    }

    protected override void OnFixedStep()
    {
        if (Figure != null && trashBoxRb.Exists())
            trashBoxRb.Twist(controllTorque * Clock.Delta);
    }

    /// <summary>What it hangs on.</summary>
    protected abstract Joint Hanger();
}
