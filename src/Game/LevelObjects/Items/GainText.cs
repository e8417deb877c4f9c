using Mirevale.Effects.Bursts;

namespace Mirevale.LevelObjects.Items;

/// <summary>Says what the player has gained, where he gained it.</summary>
public class GainText : PoolObject
{
    const string PoolPath = "Prefabs/Pool/GainText";

    /// <summary>In real seconds.</summary>
    const float Duration = 0.9f;

    /// <summary>In metres.</summary>
    const float From = 0.5f, Rise = 1;

    static readonly Curve Size = new(new(0, 0.3f, 0, 8), new(0.15f, 1.25f), new(0.3f, 1), new(0.8f, 1), new(1, 0));

    readonly TextVisual _text = new() { FontSize = 54, Bold = true, Color = Paint.Cream, OutlineColor = Paint.Ink, Order = ParticleParts.Order + 2 };

    public static void Show(string text, Vector2 position)
    {
        var gain = Pool.Get<GainText>(PoolPath);
        gain._text.Text = text;
        Tween.Stop(gain);   // the end of a level may have taken it back too early
        Tween.Value(gain, 0, 1, Duration, t => gain.Place(position, t)).With(Ease.OutQuad).InRealTime().Then(gain.Push);
    }

    void Place(Vector2 from, float t)
    {
        Object.Position = from + new Vector2(0, From + Rise * t);
        Object.Scale = new(Size.At(t));
    }

    [Template(PoolPath)]
    static SceneObject Build()
    {
        var gain = new GainText { push_before_scene_change = true };
        return new("GainText") { gain, gain._text };
    }
}
