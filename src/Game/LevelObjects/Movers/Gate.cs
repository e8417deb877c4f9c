using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Movers;

/// <summary>A gate that opens by rising or by sinking into the ground.</summary>
public class Gate : Component
{
    public AudioSource Sound;
    public float Height = 3.6f,   // metres the gate rises; negative if it sinks
        OpeningTime = 0.7f;   // seconds

    bool _isOpen;

    [SceneCall]
    public void Open()
    {
        if (_isOpen)
            return;
        _isOpen = true;
        Sound.Play();
        Object.TweenPosition(Object.Position + new Vector2(0, Height), OpeningTime);
    }

    /// <summary>Creates a gate that fits into a gatehouse.</summary>
    [Template("Prefabs/LevelObjects/Gate")]
    static SceneObject BuildGrille() => Build(new(), "Props/palace#gate");

    /// <summary>Creates a stone slab that sinks into the ground.</summary>
    [Template("Prefabs/LevelObjects/StoneGate")]
    static SceneObject BuildSlab() => Build(new() { Height = -3.9f, OpeningTime = 0.5f }, "Props/ruin#slab");

    static SceneObject Build(Gate gate, string picture)
    {
        gate.Sound = LevelParts.CreateSound("Audio/Level#gate");
        return new("Gate", layer: "ground") { gate, gate.Sound, LevelParts.CreatePicture(picture, -68), new Collider(Shape.Box(1, 3.8f, new(0, 1.9f))) };
    }
}
