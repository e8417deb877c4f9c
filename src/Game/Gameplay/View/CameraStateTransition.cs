namespace Mirevale.Gameplay.View;

/// <summary>A way to another view.</summary>
public record CameraStateTransition
{
    /// <summary>In seconds.</summary>
    public float time = 0.5f;

    /// <summary>From 0 to 1, over the time from 0 to 1.</summary>
    public Curve curve = new(new CurveKey(0, 0, 0, 0), new CurveKey(1, 1, 0, 0));
}
