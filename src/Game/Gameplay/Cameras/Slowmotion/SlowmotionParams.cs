namespace Mirevale.Gameplay.Cameras.Slowmotion;

/// <summary>The settings for a slow motion. Times are in seconds (real time).</summary>
public record SlowmotionParams
{
    public float targetTimeScaleValue = 0.1f;

    /// <summary>Returns the time scale for each frame. Overrides <see cref="targetTimeScaleValue"/>.</summary>
    public Func<float>? GetTimeScale;

    public float transitionInDuration = 0.25f;
    public float transitionOutDuration = 0.25f;

    /// <summary>The easing curve for both transitions, from 0 to 1.</summary>
    public Curve transitionCurve = new(new CurveKey(0, 0, 0, 0), new CurveKey(1, 1, 0, 0));

    /// <summary>The duration if there's no <see cref="eventController"/>.</summary>
    public float targetTimeScaleDuration = 1;

    /// <summary>Multiplies the normal view size.</summary>
    public float targetZoomOutValue = 1.2f;

    /// <summary>The strength of each camera effect.</summary>
    public float targetFisheyeValue = -0.25f;
    public float targetGrayscaleValue = 0.25f;
    public float targetVignetteValue = 0.5f;
    public float targetChromaticAberrationValue = 0.2f;

    /// <summary>Whether the camera moves at normal speed during the slow motion.</summary>
    public bool cameraIgnoresSlowmotion;

    /// <summary>How dark the background gets, from 0 to 1.</summary>
    public float targetShadeValue;

    /// <summary>Returns whether to end the slow motion. Called every frame.</summary>
    public Func<bool>? eventController;
    public bool useSound = true;
}
