namespace Mirevale.Gameplay.Cameras;

/// <summary>How the camera moves to another view.</summary>
public record CameraStateTransition
{
    public float time = 0.5f;   // seconds
    public Curve curve = new(new CurveKey(0, 0, 0, 0), new CurveKey(1, 1, 0, 0));   // progress over time; both axes run from 0 to 1
}
