using Mirevale.Gameplay.View;

namespace Mirevale.Gameplay.Cutscenes;

/// <summary>What is seen of a scene. Clips move its middle, and how much is seen around it.</summary>
public class SceneView : Component
{
    /// <summary>Half its height, in metres.</summary>
    public float Size = 5;

    /// <summary>In metres a frame: nobody pans as fast, so that is a cut.</summary>
    const float Cut = 20;

    TempFollowSettings? _look;
    Vector2 _place;

    /// <summary>In place of whatever the camera shows.</summary>
    public void Show(TempFollowSettings settings) => _look = CameraFollow.inst!.TempFollow(settings with { target = Object, targetCamSize = Size });

    /// <summary>Whatever the camera would follow by now.</summary>
    protected override void OnLateFrame()
    {
        if (_look == null)
            return;
        (_look.target, _look.targetCamSize) = (Object, Size);
        if (Vector2.Distance(_place, Object.Position) > Cut)
            CameraFollow.inst!.SetPosition(Object.Position);
        _place = Object.Position;
    }
}
