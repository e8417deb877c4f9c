using Mirevale.LevelObjects.Triggers;

namespace Mirevale.LevelObjects;

/// <summary>A plate in the ground on which one certain thing must come to lie, to win.</summary>
public class PressurePlate : Component
{
    const float Depth = 0.14f, SinkTime = 0.15f;

    /// <summary>Knows what it waits for.</summary>
    public EventOnEnter Zone;
    public ObjectiveTrigger Objective;
    public SceneObject Plate;
    public SpriteVisual Sign;
    public Color PressedColor;
    public AudioSource Sound;

    protected override void OnCreated() => Zone.OnEnterEvent.Add(Press);

    void Press()
    {
        if (Objective.IsActivated.Value)
            return;
        Objective.Activate();
        Plate.TweenPosition(Plate.Position - new Vector2(0, Depth), SinkTime);
        Sign.TweenColor(PressedColor, SinkTime);
        Sound.Play();
    }

    [Template("Prefabs/LevelObjects/PressurePlate")]
    static SceneObject Build()
    {
        var plate = new PressurePlate
        {
            Zone = new(), Objective = new(), Sign = Picture("sign", -53), PressedColor = Color.Parse("#37D399"),
            Sound = new() { Sound = Assets.Get<Sound>("Audio/Effects#flag"), Group = "SFX", Spatial = true },
        };
        plate.Sign.Color = Color.Parse("#FFC93C");
        plate.Plate = new("plate") { Picture("plate", -54), new SceneObject("sign") { plate.Sign } };
        return new("PressurePlate", layer: "zone")
        {
            plate, plate.Zone, plate.Objective, plate.Sound, plate.Plate,
            new Collider(Shape.Box(2, 0.8f, new(0, 0.4f))) { IsTrigger = true },
            new SceneObject("frame") { Picture("frame", -53) },
        };
    }

    static SpriteVisual Picture(string name, int order) => new() { Sprite = Assets.Get<Sprite>("Props/plate#" + name), Order = order };
}
