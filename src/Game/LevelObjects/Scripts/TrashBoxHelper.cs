using Mirevale.Gameplay.Cameras;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Turns a dustbin, with whoever holds on to it.</summary>
public abstract class TrashBoxHelper : LevelHelper
{
    public Body? trashBoxRb;

    /// <summary>Newton metres for each second of a physics step. The dustbin's MaxSpin says how fast it gets.</summary>
    public float controllTorque = 2;

    public SceneObject trashBox => trashBoxRb!.Object;

    protected virtual TempFollowSettings View => new() { target = trashBox, targetCamSize = 12, inTransitionTime = 0.2f };

    [SceneCall]
    public void OnGrabTrashBox() => ShowView(View);

    [SceneCall]
    public void OnUngrabTrashBox() => CameraFollow.inst!.StopTempFollow();

    protected override void OnFixedStep()
    {
        if (SController.PlayerFigure != null)
            trashBoxRb!.AddTorque(controllTorque * Clock.Delta);
    }
}
