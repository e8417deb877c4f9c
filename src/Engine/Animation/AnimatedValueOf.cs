namespace Engine;

/// <summary>Blends a value from all layers that animate it. Clips without a track for the value contribute its rest value.</summary>
sealed class AnimatedValue<T>(T restValue, Action<T> set, Func<T, T, float, T> lerp, Dictionary<MotionClip, Func<float, T>> evaluators) : AnimatedValue
{
    AnimatorLayer[]? _animatingLayers;

    public override void Pose(AnimatorLayer[] layers)
    {
        _animatingLayers ??= [.. layers.Where(layer => layer.Definition.Clips.Any(evaluators.ContainsKey))];
        T value = restValue;
        bool isAnimated = false;
        foreach (AnimatorLayer layer in _animatingLayers)
        {
            if (layer is not { Weight: > 0, Current: { } state })
                continue;
            value = lerp(value, Evaluate(state), layer.Weight);
            isAnimated = true;
        }
        if (isAnimated)
            set(value);
    }

    T Evaluate(PlayingState state)
    {
        T value = Evaluate(state.First, state.Progress);
        if (state.BlendFraction > 0)
            value = lerp(value, Evaluate(state.Second, state.Progress), state.BlendFraction);
        return state.Previous is { } previous ? lerp(Evaluate(previous), value, state.FadeProgress) : value;
    }

    T Evaluate(MotionClip? clip, float progress) => clip is not null && evaluators.TryGetValue(clip, out Func<float, T>? evaluate) ? evaluate(progress * clip.Length) : restValue;
}
