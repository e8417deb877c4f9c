namespace Mirevale.LevelObjects.Movers;

/// <summary>A grille that bars a passage until it is drawn up.</summary>
public class Gate : Component
{
    public AudioSource Sound;

    /// <summary>In metres, and in seconds of the game.</summary>
    public float Height = 3.6f, OpeningTime = 0.7f;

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

    /// <summary>As high as the passage of a gatehouse.</summary>
    [Template("Prefabs/LevelObjects/Gate")]
    static SceneObject Build()
    {
        var gate = new Gate { Sound = LevelParts.Sound("Audio/Level#gate") };
        return new("Gate", layer: "ground") { gate, gate.Sound, LevelParts.Picture("Props/palace#gate", -58), new Collider(Shape.Box(1, 3.8f, new(0, 1.9f))) };
    }
}
