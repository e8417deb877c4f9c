using System.Numerics;

namespace Engine;

/// <summary>Extension methods that tween a property.</summary>
public static class Tweens
{
    public static Tween TweenPosition(this SceneObject o, Vector2 to, float seconds) => Move(o, () => o.Position, Vector2.Lerp, to, seconds, v => o.Position = v);
    public static Tween TweenAngle(this SceneObject o, float to, float seconds) => Move(o, () => o.Angle, float.Lerp, to, seconds, v => o.Angle = v);
    public static Tween TweenScale(this SceneObject o, Vector2 to, float seconds) => Move(o, () => o.Scale, Vector2.Lerp, to, seconds, v => o.Scale = v);
    public static Tween TweenShift(this UiRect rect, Vector2 to, float seconds) => Move(rect, () => rect.Shift, Vector2.Lerp, to, seconds, v => rect.Shift = v);
    public static Tween TweenColor(this Visual visual, Color to, float seconds) => Move(visual, () => visual.Color, Color.Lerp, to, seconds, v => visual.Color = v);
    public static Tween TweenAlpha(this Visual visual, float to, float seconds) => Move(visual, () => visual.Color.A, float.Lerp, to, seconds, v => visual.Color = visual.Color with { A = v });
    public static Tween TweenColor(this Graphic graphic, Color to, float seconds) => Move(graphic, () => graphic.Color, Color.Lerp, to, seconds, v => graphic.Color = v);
    public static Tween TweenAlpha(this Graphic graphic, float to, float seconds) => Move(graphic, () => graphic.Color.A, float.Lerp, to, seconds, v => graphic.Color = graphic.Color with { A = v });
    public static Tween TweenAlpha(this UiGroup group, float to, float seconds) => Move(group, () => group.Alpha, float.Lerp, to, seconds, v => group.Alpha = v);

    /// <summary>
    /// Makes the scale swing out by `amount` and back, with decreasing strength. `vibrato` is the number of half swings per second, and `elasticity` how far it
    /// swings to the other side, from 0 to 1.
    /// </summary>
    public static Tween PunchScale(this SceneObject o, Vector2 amount, float seconds, float vibrato = 10, float elasticity = 1) =>
        Swing(o, seconds, () => o.Scale, Punch(seconds, vibrato, elasticity), (from, swing) => o.Scale = from + amount * swing.X);

    public static Tween PunchAngle(this SceneObject o, float amount, float seconds, float vibrato = 10, float elasticity = 1) =>
        Swing(o, seconds, () => o.LocalAngle, Punch(seconds, vibrato, elasticity), (from, swing) => o.LocalAngle = from + amount * swing.X);

    /// <summary>
    /// Shakes the scale back and forth with decreasing strength. `randomness` is how many degrees each shake may deviate from the opposite direction.
    /// </summary>
    public static Tween ShakeScale(this SceneObject o, Vector2 amount, float seconds, float vibrato = 10, float randomness = 90) =>
        Swing(o, seconds, () => o.Scale, Shake(seconds, vibrato, randomness), (from, swing) => o.Scale = from + amount * swing);

    public static Tween ShakeAngle(this SceneObject o, float amount, float seconds, float vibrato = 10, float randomness = 90) =>
        Swing(o, seconds, () => o.LocalAngle, Shake(seconds, vibrato, randomness), (from, swing) => o.LocalAngle = from + amount * swing.X);

    static Tween Move<T>(object target, Func<T> get, Func<T, T, float, T> lerp, T to, float seconds, Action<T> set) =>
        new(target, seconds, () =>
        {
            T from = get();
            return fraction => set(lerp(from, to, fraction));
        });

    static Tween Swing<T>(object target, float seconds, Func<T> get, Func<float, Vector2> swing, Action<T, Vector2> set) =>
        new Tween(target, seconds, () =>
        {
            T from = get();
            return fraction => set(from, swing(fraction) * (1 - fraction));
        }).With(Ease.Linear);

    static int Swings(float seconds, float vibrato) => Math.Max(2, (int)(seconds * vibrato));

    static Func<float, Vector2> Punch(float seconds, float vibrato, float elasticity)
    {
        float totalAngle = Swings(seconds, vibrato) * MathF.PI;
        return fraction => MathF.Sin(fraction * totalAngle) is var swing && swing < 0 ? new(swing * elasticity) : new(swing);
    }

    static Func<float, Vector2> Shake(float seconds, float vibrato, float randomness)
    {
        var stops = new Vector2[Swings(seconds, vibrato) + 1];
        float direction = 0;
        for (int i = 1; i < stops.Length; i++)
            stops[i] = Geometry.Direction(direction += 180 + GameRandom.Between(-randomness, randomness));
        return fraction =>
        {
            float position = fraction * (stops.Length - 1);
            int previousStop = Math.Min((int)position, stops.Length - 2);
            return Vector2.Lerp(stops[previousStop], stops[previousStop + 1], position - previousStop);
        };
    }
}
