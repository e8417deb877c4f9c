namespace Mirevale.Gameplay.View.Slowmotion;

/// <summary>One slow motion. Times in real seconds.</summary>
public record SlowmotionParams
{
    public float targetTimeScaleValue = 0.1f;

    /// <summary>Asked every frame in place of that value, if it depends on what happens.</summary>
    public Func<float>? GetTimeScale;

    public float transitionInDuration = 0.25f;
    public float transitionOutDuration = 0.25f;

    /// <summary>Of both transitions, from 0 to 1.</summary>
    public Curve transitionCurve = new(new CurveKey(0, 0, 0, 0), new CurveKey(1, 1, 0, 0));

    /// <summary>How long it lasts without a controller.</summary>
    public float targetTimeScaleDuration = 1;

    /// <summary>Times the camera's usual size.</summary>
    public float targetZoomOutValue = 1.2f;

    /// <summary>Of the camera's effects.</summary>
    public float targetFisheyeValue = -0.25f;
    public float targetGrayscaleValue = 0.25f;
    public float targetVignetteValue = 0.5f;
    public float targetChromaticAberrationValue = 0.2f;

    /// <summary>The camera goes where it has to be as fast as ever.</summary>
    public bool cameraIgnoresSlowmotion;

    /// <summary>How dark the backdrop gets, from 0 to 1.</summary>
    public float targetShadeValue;

    /// <summary>Asked every frame: true ends it.</summary>
    public Func<bool>? eventController;
    public bool useSound = true;
}
