using Mirevale.Ui.Effects;
using Mirevale.Ui.Screens.Kit;

namespace Mirevale.LevelObjects.Items;

/// <summary>Says what the player has gained, where he gained it.</summary>
public class GainText : PoolObject
{
    const string PoolPath = "Prefabs/Pool/GainText";

    /// <summary>In real seconds.</summary>
    const float Duration = 0.9f;

    /// <summary>In metres.</summary>
    const float From = 0.5f, Rise = 1, Rim = 0.035f;

    static readonly Curve Size = new(new(0, 0.3f, 0, 8), new(0.15f, 1.25f), new(0.3f, 1), new(0.8f, 1), new(1, 0));

    /// <summary>The last lies on top of its rim.</summary>
    readonly List<TextVisual> _layers = [];

    public static void Show(string text, Vector2 position)
    {
        var gain = Pool.Get<GainText>(PoolPath);
        gain._layers.ForEach(layer => layer.Text = text);
        Tween.Stop(gain);   // the end of a level may have taken it back too early
        Tween.Value(gain, 0, 1, Duration, t => gain.Place(position, t)).With(Ease.OutQuad).InRealTime().Then(gain.Push);
    }

    protected override void OnCreated() => Object.AllBelow(_layers);

    void Place(Vector2 from, float t)
    {
        Object.Position = from + new Vector2(0, From + Rise * t);
        Object.Scale = new(Size.At(t));
    }

    [Template(PoolPath)]
    static SceneObject Build()
    {
        var text = new SceneObject("GainText") { new GainText { push_before_scene_change = true } };
        for (int i = 0; i < 8; i++)
            text.Add(Layer(Geometry.Direction(i * 45) * Rim, Paint.Ink, ParticleParts.Order + 1));
        text.Add(Layer(default, Paint.Cream, ParticleParts.Order + 2));
        return text;
    }

    static SceneObject Layer(Vector2 at, Color color, int order) => new("layer", at) { new TextVisual { FontSize = 54, Bold = true, Color = color, Order = order } };
}
