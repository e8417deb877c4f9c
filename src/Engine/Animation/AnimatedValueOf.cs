namespace Engine;

/// <summary>Clips that don't contain the value leave it at rest.</summary>
sealed class AnimatedValue<T>(T rest, Action<T> set, Func<T, T, float, T> lerp, Dictionary<MotionClip, Func<float, T>> keys) : AnimatedValue
{
    AnimatorLayer[]? _owners;

    public override void Pose(AnimatorLayer[] layers)
    {
        _owners ??= [.. layers.Where(layer => layer.Definition.Clips.Any(keys.ContainsKey))];
        T value = rest;
        bool isAnimated = false;
        foreach (AnimatorLayer layer in _owners)
        {
            if (layer is not { Weight: > 0, Current: { } now })
                continue;
            value = lerp(value, At(now), layer.Weight);
            isAnimated = true;
        }
        if (isAnimated)
            set(value);
    }

    T At(PlayingState playing)
    {
        T value = At(playing.First, playing.Progress);
        if (playing.BlendFraction > 0)
            value = lerp(value, At(playing.Second, playing.Progress), playing.BlendFraction);
        return playing.Previous is { } left ? lerp(At(left), value, playing.FadeProgress) : value;
    }

    T At(MotionClip? clip, float progress) => clip is not null && keys.TryGetValue(clip, out Func<float, T>? at) ? at(progress * clip.Length) : rest;
}
