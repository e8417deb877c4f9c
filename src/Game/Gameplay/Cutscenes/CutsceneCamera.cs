using Mirevale.Gameplay.Cameras;

namespace Mirevale.Gameplay.Cutscenes;

/// <summary>The camera's target during a cutscene. Clips animate its position and size.</summary>
public class CutsceneCamera : Component
{
    public float Size = 5;   // half the view height, in metres
    const float CutDistance = 20;   // metres per frame; anything faster is a cut, not a pan

    TempFollowSettings? _followSettings;
    Vector2 _lastPosition;

    /// <summary>Takes control of the camera.</summary>
    public void Show(TempFollowSettings settings) => _followSettings = CameraFollow.inst!.TempFollow(settings with { target = Object, targetCamSize = Size });

    /// <summary>Sets the target again every frame, in case something else has changed it.</summary>
    protected override void OnLateFrame()
    {
        if (_followSettings == null)
            return;
        (_followSettings.target, _followSettings.targetCamSize) = (Object, Size);
        if (Vector2.Distance(_lastPosition, Object.Position) > CutDistance)
            CameraFollow.inst!.SetPosition(Object.Position);
        _lastPosition = Object.Position;
    }
}
