namespace Mirevale.Ui.Widgets.Bars;

/// <summary>A health bar that follows a target in the scene without rotating with it.</summary>
public class WorldHealthbar : SmoothBar
{
    const float AppearDuration = 1;

    public SceneObject followTarget;
    public Vector2 followOffset;
    public SpriteVisual aboveSpriteRenderer;   // the filled part
    public SpriteVisual belowSpriteRenderer;   // the background

    Vector2 _startBackgroundLocalScale, _startSize;
    bool _isShowed;

    /// <summary>Shows or hides the bar. Can be called again during the animation.</summary>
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

    /// <summary>Sets the value, and shows the bar if it is hidden.</summary>
    public override void SetValue(float value)
    {
        ShowHealthbar(true);
        base.SetValue(value);
    }

    protected override void OnCreated()
    {
        (_startBackgroundLocalScale, _startSize) = (Object.Scale, aboveSpriteRenderer.Size);
        Object.Scale = default;
        EnableSprites(false);
    }

    protected override void OnLateFrame()
    {
        if (Object.Mirrored)
            Object.Flipped = !Object.Flipped;
        (Object.Position, Object.Angle) = (followTarget.Position + followOffset, 0);
    }

    protected override void Fill(float value) => aboveSpriteRenderer.Size = _startSize with { X = _startSize.X * value };

    void EnableSprites(bool enable) => aboveSpriteRenderer.Enabled = belowSpriteRenderer.Enabled = enable;
}
