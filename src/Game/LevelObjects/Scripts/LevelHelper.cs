using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.View;
using Mirevale.Stick.Core;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>What only one level needs.</summary>
public abstract class LevelHelper : Component
{
    /// <summary>Null until the player is there.</summary>
    protected static SController? Figure => SPlayer.instance.Exists() ? SPlayer.instance.controller : null;

    protected static SceneObject? FiguresBack => Figure?.physicsController.GetPhysicsLimb("spine0")!.t;

    /// <summary>Until he goes back to his checkpoint, or something else ends it.</summary>
    protected static void Show(SceneObject? target, float size, Vector2 offset = default, float inTransitionTime = 0.2f)
    {
        if (target.Exists())
            CameraFollow.inst!.TempFollow(new() { target = target, targetCamSize = size, offset = offset, inTransitionTime = inTransitionTime, followTime = 1_000_000 });
    }
}
