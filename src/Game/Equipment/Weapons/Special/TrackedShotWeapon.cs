using Mirevale.Gameplay.Cameras;

namespace Mirevale.Equipment.Weapons.Special;

/// <summary>Has one shot at a time, which the player watches until it arrives.</summary>
public abstract class TrackedShotWeapon : SWeapon
{
    static readonly TempFollowSettings CameraSettings = new() { targetCamSize = 5, inTransitionTime = 0.1f, followTime = 1.5f, outTransitionTime = 0.1f, useTimeDelta = false };

    /// <summary>Nobody knows where it will go.</summary>
    protected override void DrawShotTrajectory() { }

    /// <summary>Who isn't the player has no camera.</summary>
    protected void FollowShot(SceneObject shot)
    {
        if (!IsPlayers)
            return;
        if (CameraFollow.hasInstanceSafe)
            CameraFollow.inst!.TempFollow(CameraSettings with { target = shot });
        PutAway();
    }
}
