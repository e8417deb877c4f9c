namespace Mirevale.Gameplay.View;

/// <summary>One slow motion. Times in real seconds.</summary>
public record SlowmotionParams
{
    public float targetTimeScaleValue = 0.1f;
    public float transitionInDuration = 0.25f;
    public float transitionOutDuration = 0.25f;

    /// <summary>How long it lasts without a controller.</summary>
    public float targetTimeScaleDuration = 1;
    public float targetZoomOutValue = 1.2f;
    public bool useSound = true;

    /// <summary>Asked every frame: true ends it.</summary>
    public Func<bool>? eventController;
}
