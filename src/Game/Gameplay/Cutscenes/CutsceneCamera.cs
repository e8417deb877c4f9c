using Mirevale.Gameplay.View;

namespace Mirevale.Gameplay.Cutscenes;

/// <summary>What is seen of a scene. Clips move its middle, and how much is seen around it.</summary>
public class CutsceneCamera : Component
{
    /// <summary>Half its height, in metres.</summary>
    public float Size = 5;

    /// <summary>In metres a frame: nobody pans as fast, so that is a cut.</summary>
    const float CutDistance = 20;

    TempFollowSettings? _follow;
    Vector2 _lastPosition;

    /// <summary>In place of whatever the camera shows.</summary>
    public void Show(TempFollowSettings settings) => _follow = CameraFollow.inst!.TempFollow(settings with { target = Object, targetCamSize = Size });

    /// <summary>Whatever the camera would follow by now.</summary>
    protected override void OnLateFrame()
    {
        if (_follow == null)
            return;
        (_follow.target, _follow.targetCamSize) = (Object, Size);
        if (Vector2.Distance(_lastPosition, Object.Position) > CutDistance)
            CameraFollow.inst!.SetPosition(Object.Position);
        _lastPosition = Object.Position;
    }
}
