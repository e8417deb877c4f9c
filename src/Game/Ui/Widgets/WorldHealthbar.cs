using Mirevale.Ui.Effects;

namespace Mirevale.Ui.Widgets;

/// <summary>A bar in the world that stays upright above what it belongs to.</summary>
public class WorldHealthbar : Component
{
    const float AppearDuration = 1;

    public SceneObject followTarget;
    public Vector2 followOffset;

    /// <summary>What is filled, from its left end, and the ground below it.</summary>
    public SpriteVisual aboveSpriteRenderer;
    public SpriteVisual belowSpriteRenderer;

    public float smoothTime = 0.3f;

    /// <summary>How near to its value the bar stops.</summary>
    public float percistence = 0.01f;

    Vector2 _startBackgroundLocalScale, _startSize;
    float _value = 1, _targetValue = 1, _smoothDamp;
    bool _calculate, _isShowed;

    /// <summary>The last word counts, even while the bar still grows or shrinks.</summary>
    public void ShowHealthbar(bool show)
    {
        if (_isShowed == show)
            return;
        _isShowed = show;
        Tween.Stop(Object);
        if (show)
            EnableSprites(true);
        Tween tween = UIUtils.AppearTweenConfig(show ? _startBackgroundLocalScale : Vector2.Zero)(Object, AppearDuration);
        if (!show)
            tween.Then(() => EnableSprites(false));
    }

    /// <summary>From 0 to 1. The bar appears if it is hidden, and moves there.</summary>
    public void SetValue(float value)
    {
        ShowHealthbar(true);
        (_calculate, _targetValue) = (true, Math.Clamp(value, 0, 1));
    }

    /// <summary>At once.</summary>
    public void SetValueHard(float value)
    {
        _calculate = false;
        Fill(value);
    }

    protected override void OnCreated()
    {
        (_startBackgroundLocalScale, _startSize) = (Object.Scale, aboveSpriteRenderer.Size);
        Object.Scale = default;
        EnableSprites(false);
    }

    protected override void OnLateFrame()
    {
        if (_calculate)
            Follow();
        if (Object.Mirrored)
            Object.Flipped = !Object.Flipped;
        (Object.Position, Object.Angle) = (followTarget.Position + followOffset, 0);
    }

    void Follow()
    {
        if (Math.Abs(_targetValue - _value) < percistence)
            _calculate = false;
        else
            Fill(Smooth.Damp(ref _smoothDamp, _value, _targetValue, smoothTime, Clock.Delta));
    }

    void Fill(float value)
    {
        _value = value;
        aboveSpriteRenderer.Size = _startSize with { X = _startSize.X * value };
    }

    void EnableSprites(bool enable) => aboveSpriteRenderer.Enabled = belowSpriteRenderer.Enabled = enable;
}
