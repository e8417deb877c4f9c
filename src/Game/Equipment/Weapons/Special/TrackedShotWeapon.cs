using Mirevale.Gameplay.Cameras;

namespace Mirevale.Equipment.Weapons.Special;

/// <summary>A weapon that fires one shot at a time, which the camera follows for a moment.</summary>
public abstract class TrackedShotWeapon : SWeapon
{
    static readonly TempFollowSettings CameraSettings = new() { targetCamSize = 5, inTransitionTime = 0.1f, followTime = 1.5f, outTransitionTime = 0.1f, useTimeDelta = false };

    /// <summary>Shows no aiming aids, because the shot doesn't fly straight.</summary>
    protected override void DrawShotTrajectory() { }

    /// <summary>If the player fired, makes the camera follow the shot and puts the weapon away.</summary>
    protected void TrackShot(SceneObject shot)
    {
        if (!IsHeldByPlayer)
            return;
        if (CameraFollow.hasInstanceSafe)
            CameraFollow.inst!.TempFollow(CameraSettings with { target = shot });
        PutAway();
    }
}
