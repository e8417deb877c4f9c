using Korvo.Audio;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Movers;

/// <summary>A speed pad that accelerates everything above it to the right, up to a maximum speed. The origin is the middle of its base.</summary>
public class SpeedUp : Component, ITriggerListener
{
    const float SoundCooldown = 0.6f;   // seconds; keeps a figure's limbs from each triggering the sound

    public float force = 30;
    public float maxRbVelocityMagnitude = 16;   // m/s; faster objects aren't accelerated
    public ForceKind forceMode = ForceKind.Acceleration;
    public LayerSet forceMask;
    public SpriteVisual[] arrows = [];   // light up one after another
    public Color arrowColor1, arrowColor2;
    public float animationSpeed = 0.2f,   // seconds per arrow
        animationRepeatDelay = 1;   // seconds before the first arrow lights up again
    public AudioInfoSO Sound;

    public Vector2 forceDirection => Object.Right;

    public void TriggerEntered(Collider own, Collider other)
    {
        if (other.GetInParents<SController>() != null)
            AudioManager.Instance.Play(Sound, new() { Position = Object.Position, IsSpatial = true, CooldownTime = SoundCooldown });
    }

    public void TriggerStays(Collider own, Collider other)
    {
        if (forceMask.Has(other.Object.Layer) && other.Get<Body>() is { } body && body.Velocity.Length() < maxRbVelocityMagnitude)
            body.AddForce(forceDirection * force, forceMode);
    }

    protected override void OnEnabled() => Run(AnimateArrows());

    IEnumerator<After> AnimateArrows()
    {
        while (true)
        {
            foreach (SpriteVisual arrow in arrows)
            {
                arrow.Color = arrowColor2;
                yield return After.Seconds(animationSpeed);
                arrow.Color = arrowColor1;
            }
            yield return After.Seconds(animationRepeatDelay);
        }
    }

    [Template("Prefabs/LevelObjects/SpeedUp")]
    static SceneObject Build()
    {
        const float length = 4, height = 1, spacing = 0.75f;
        var pad = new SpeedUp
        {
            arrows = [.. Enumerable.Range(0, 4).Select(static _ => LevelParts.CreatePicture("Movers/speed-up#arrow", -43))], arrowColor1 = Color.White with { A = 0.35f }, arrowColor2 = Palette.Sun,
            forceMask = Layers.CreateSet("Default", "grabable", "stickman", "stickman-enemy", "projectile"), Sound = LevelParts.GetEffectSound("SpeedPad"),
        };
        var root = new SceneObject("SpeedUp", layer: "zone") { pad, new Collider(Shape.Box(length, height, new(0, height / 2))) { IsTrigger = true }, LevelParts.CreatePicture("Movers/speed-up#pad", -44) };
        foreach ((int i, SpriteVisual arrow) in pad.arrows.Index())
        {
            arrow.Color = pad.arrowColor1;
            root.Add(new SceneObject("arrow", position: new((i - 1.5f) * spacing, height / 2)) { arrow });
        }
        return root;
    }
}
