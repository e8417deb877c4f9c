using Mirevale.LevelObjects.Triggers;

namespace Mirevale.LevelObjects.Goals;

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
            Zone = new(),
            Objective = new(),
            Sign = LevelParts.Picture("Props/plate#sign", -53),
            PressedColor = Color.Parse("#37D399"),
            Sound = LevelParts.Sound("Audio/Effects#flag"),
        };
        plate.Sign.Color = Color.Parse("#FFC93C");
        plate.Plate = new("plate") { LevelParts.Picture("Props/plate#plate", -54), plate.Sign };
        return new("PressurePlate", layer: "zone")
        {
            plate, plate.Zone, plate.Objective, plate.Sound, plate.Plate, LevelParts.Picture("Props/plate#frame", -53), new Collider(Shape.Box(2, 0.8f, new(0, 0.4f))) { IsTrigger = true },
        };
    }
}
