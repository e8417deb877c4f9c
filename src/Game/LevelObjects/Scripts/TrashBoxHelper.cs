using Mirevale.Gameplay.View;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Turns a dustbin, with whoever holds on to it.</summary>
public abstract class TrashBoxHelper : LevelHelper
{
    /// <summary>Half the height of the view.</summary>
    const float View = 12;

    public Body? trashBoxRb;

    /// <summary>Newton metres for each second of a physics step. The dustbin's MaxSpin says how fast it gets.</summary>
    public float controllTorque = 2;

    public SceneObject trashBox => trashBoxRb!.Object;

    [SceneCall]
    public void OnGrabTrashBox() => Show(trashBox, View);

    [SceneCall]
    public void OnUngrabTrashBox() => CameraFollow.inst!.StopTempFollow();

    protected override void OnFixedStep()
    {
        if (Figure != null)
            trashBoxRb!.Twist(controllTorque * Clock.Delta);
    }
}
