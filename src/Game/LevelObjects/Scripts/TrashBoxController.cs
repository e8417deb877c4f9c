using Mirevale.Gameplay.Cameras;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Spins a dustbin, along with anyone holding on to it.</summary>
public abstract class TrashBoxController : LevelHelper
{
    public Body? trashBoxRb;

    /// <summary>Multiplied by the physics time step to get the torque in N·m. <see cref="Body.MaxSpin"/> limits the resulting speed.</summary>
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
