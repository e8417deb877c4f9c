namespace Engine;

/// <summary>Where a clip lacks the value, it is at rest.</summary>
sealed class MovedValue<T>(T rest, Action<T> set, Func<T, T, float, T> mix, Dictionary<MotionClip, Func<float, T>> keys) : MovedValue
{
    AnimatorLayer[]? _owners;

    public override void Pose(AnimatorLayer[] layers)
    {
        _owners ??= [.. layers.Where(layer => layer.Made.Clips.Any(keys.ContainsKey))];
        T value = rest;
        bool isMoved = false;
        foreach (AnimatorLayer layer in _owners)
        {
            if (layer is not { Weight: > 0, Now: { } now })
                continue;
            value = mix(value, At(now), layer.Weight);
            isMoved = true;
        }
        if (isMoved)
            set(value);
    }

    T At(Playing playing)
    {
        T value = At(playing.First, playing.Progress);
        if (playing.Share > 0)
            value = mix(value, At(playing.Second, playing.Progress), playing.Share);
        return playing.Left is { } left ? mix(At(left), value, playing.Faded) : value;
    }

    T At(MotionClip? clip, float progress) => clip is not null && keys.TryGetValue(clip, out Func<float, T>? at) ? at(progress * clip.Length) : rest;
}
