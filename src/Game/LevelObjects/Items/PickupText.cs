using Mirevale.Effects.Bursts;

namespace Mirevale.LevelObjects.Items;

/// <summary>Says what the player has gained, where he gained it.</summary>
public class PickupText : PoolObject
{
    const string PoolPath = "Prefabs/Pool/GainText";

    /// <summary>In real seconds.</summary>
    const float Duration = 0.9f;

    /// <summary>In metres.</summary>
    const float StartHeight = 0.5f, RiseHeight = 1;

    static readonly Curve ScaleCurve = new(new(0, 0.3f, 0, 8), new(0.15f, 1.25f), new(0.3f, 1), new(0.8f, 1), new(1, 0));

    readonly TextVisual _text = new() { FontSize = 54, Bold = true, Color = Palette.Cream, OutlineColor = Palette.Ink, Order = ParticleFactory.Order + 2 };

    public static void Show(string text, Vector2 position)
    {
        var gain = Pool.Get<PickupText>(PoolPath);
        gain._text.Text = text;
        Tween.Stop(gain);   // the end of a level may have taken it back too early
        Tween.Value(gain, 0, 1, Duration, t => gain.UpdateTransform(position, t)).With(Ease.OutQuad).InRealTime().Then(gain.Push);
    }

    void UpdateTransform(Vector2 from, float t)
    {
        Object.Position = from + new Vector2(0, StartHeight + RiseHeight * t);
        Object.Scale = new(ScaleCurve.At(t));
    }

    [Template(PoolPath)]
    static SceneObject Build()
    {
        var gain = new PickupText { push_before_scene_change = true };
        return new("GainText") { gain, gain._text };
    }
}
