using Mirevale.Effects.Bursts;

namespace Mirevale.LevelObjects.Items;

/// <summary>Floating text that shows what the player has just collected.</summary>
public class PickupText : PoolObject
{
    const string PoolPath = "Prefabs/Pool/GainText";
    const float Duration = 0.9f;   // seconds, real time
    const float StartHeight = 0.5f, RiseHeight = 1;   // metres

    static readonly Curve ScaleCurve = new(new(0, 0.3f, 0, 8), new(0.15f, 1.25f), new(0.3f, 1), new(0.8f, 1), new(1, 0));

    readonly TextVisual _text = new() { FontSize = 54, Bold = true, Color = Palette.Cream, OutlineColor = Palette.Ink, Order = ParticleFactory.Order + 2 };

    public static void Show(string text, Vector2 position)
    {
        var pickupText = Pool.Get<PickupText>(PoolPath);
        pickupText._text.Text = text;
        Tween.Stop(pickupText);   // the previous level may have ended before this text's last animation did
        Tween.Value(pickupText, 0, 1, Duration, t => pickupText.UpdateTransform(position, t)).With(Ease.OutQuad).InRealTime().Then(pickupText.Push);
    }

    void UpdateTransform(Vector2 start, float t)
    {
        Object.Position = start + new Vector2(0, StartHeight + RiseHeight * t);
        Object.Scale = new(ScaleCurve.Evaluate(t));
    }

    [Template(PoolPath)]
    static SceneObject Build()
    {
        var pickupText = new PickupText { push_before_scene_change = true };
        return new("GainText") { pickupText, pickupText._text };
    }
}
