namespace Mirevale.Unused.Effects;

/// <summary>Text in the scene that fades in, drifts a little and fades out again.</summary>
public class UITextAutoFade : Component
{
    public TextVisual text;

    /// <param name="motion">The total distance the text drifts.</param>
    /// <param name="fadeTime">The total duration in seconds (game time).</param>
    public void Init(Vector2 worldPos, Vector2 motion, string textStr, Color color, float fadeTime)
    {
        (text.Text, text.Color, Object.Position) = (textStr, color with { A = 0 }, worldPos);
        text.TweenAlpha(1, 0.3f * fadeTime).Then(() => text.TweenAlpha(0, 0.3f * fadeTime).Delay(0.4f * fadeTime));
        Object.TweenPosition(worldPos + motion, fadeTime).With(Ease.Linear);
        this.Wait(Object.Destroy, fadeTime + 0.1f);
    }
}
