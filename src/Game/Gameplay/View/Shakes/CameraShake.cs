namespace Mirevale.Gameplay.View.Shakes;

/// <summary>One that is under way.</summary>
class CameraShake(CameraShakeArgs args)
{
    /// <summary>No two shake alike.</summary>
    readonly Vector2 _noiseOffset = new(MRandom.Range(-0.5f, 0.5f), MRandom.Range(-0.5f, 0.5f));
    float _timer = args.Duration;

    public bool HasEnded => _timer <= 0;

    /// <summary>Goes on by a time and says how far the camera is pushed in it.</summary>
    public Vector2 Evaluate(float seconds)
    {
        _timer -= seconds;
        float at = (float)Clock.RealNow * args.Speed;
        var noise = new Vector2(Noise.At(at, _noiseOffset.Y), Noise.At(_noiseOffset.X, at));
        return (noise - new Vector2(0.5f)) * args.Curve.At(1 - _timer / args.Duration) * args.Strength;
    }
}
