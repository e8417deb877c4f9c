namespace Mirevale.Gameplay.Cameras;

/// <summary>A temporary camera move to another target. Times are in seconds.</summary>
public record TempFollowSettings
{
    public const float Endless = 100_000;   // lasts until stopped
    public float delayBeforeFollow;   // seconds, always in game time

    /// <summary>The object to follow, or null to stay with the current target.</summary>
    public SceneObject? target;
    public float targetCamSize = 10;
    public Vector2 offset;
    public float inTransitionTime = 0.5f;
    public float followTime = Endless;
    public float outTransitionTime = 0.5f;

    /// <summary>Whether times are in game time, which slow motion stretches, rather than in real time.</summary>
    public bool useTimeDelta = true;

    /// <summary>Whether to widen the view to show where the target will land.</summary>
    public bool showsLanding;

    /// <summary>Whether the follow has been ended early. Setting this makes the camera return.</summary>
    public bool isOver;
}
