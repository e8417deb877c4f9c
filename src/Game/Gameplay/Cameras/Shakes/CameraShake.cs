namespace Mirevale.Gameplay.Cameras.Shakes;

/// <summary>A camera shake in progress.</summary>
class CameraShake(CameraShakeArgs args)
{
    readonly Vector2 _noiseOffset = new(MRandom.Range(-0.5f, 0.5f), MRandom.Range(-0.5f, 0.5f));
    float _timer = args.Duration;

    public bool HasEnded => _timer <= 0;

    /// <summary>Advances the shake and returns how far it moves the camera in 1/60 s.</summary>
    public Vector2 Evaluate(float seconds)
    {
        _timer -= seconds;
        float noisePosition = (float)Clock.RealNow * args.Speed;
        var noise = new Vector2(Noise.Sample(noisePosition, _noiseOffset.Y), Noise.Sample(_noiseOffset.X, noisePosition));
        return (noise - new Vector2(0.5f)) * args.Curve.Evaluate(1 - _timer / args.Duration) * args.Strength;
    }
}
