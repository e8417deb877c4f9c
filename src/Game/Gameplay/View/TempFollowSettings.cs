namespace Mirevale.Gameplay.View;

/// <summary>A look at something else for a while. Times in seconds.</summary>
public record TempFollowSettings
{
    /// <summary>It lasts until somebody stops it.</summary>
    public const float Endless = 100_000;

    /// <summary>In game time, always.</summary>
    public float delayBeforeFollow;

    /// <summary>If none is set, the camera stays with its own.</summary>
    public SceneObject? target;
    public float targetCamSize = 10;
    public Vector2 offset;
    public float inTransitionTime = 0.5f;
    public float followTime = Endless;
    public float outTransitionTime = 0.5f;

    /// <summary>In game time; otherwise a slow motion doesn't stretch it.</summary>
    public bool useTimeDelta = true;

    /// <summary>Widens as far as a flight needs it. Close looks don't.</summary>
    public bool showsLanding;

    /// <summary>Whoever asked for it needs it no longer.</summary>
    public bool isOver;
}
