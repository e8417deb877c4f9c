using Korvo.Audio;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Movers;

/// <summary>A floor that drops whoever lies on it. Its origin is the middle of its upper side.</summary>
public class Trapdoor : Component
{
    const float Thickness = 0.4f;

    /// <summary>How far its leaves swing, in degrees, and for how many seconds of the game.</summary>
    const float OpenAngle = 88, SwingTime = 0.9f;

    /// <summary>In metres.</summary>
    public float Width = 6;

    /// <summary>Bears, as long as it is closed.</summary>
    public Collider Floor;

    /// <summary>Each turns around its outer end.</summary>
    public SpriteVisual[] Leaves;
    public AudioInfoSO Sound;

    [SceneCall]
    public void Open()
    {
        if (!Floor.Enabled)
            return;
        Floor.Enabled = false;
        AudioManager.Instance.PlayAt(Sound, Object.Position);
        Tween.Value(this, 0, -OpenAngle, SwingTime, SetLeafAngle).With(Ease.OutElastic);
    }

    [SceneCall]
    public void Close()
    {
        Floor.Enabled = true;
        Tween.Stop(this);
        SetLeafAngle(0);
    }

    protected override void OnCreated()
    {
        Floor.Shape = Shape.Box(Width, Thickness, new(0, -Thickness / 2));
        foreach (SpriteVisual leaf in Leaves)
        {
            leaf.Size = new(Width / 2, Thickness);
            leaf.Object.LocalPosition = new((leaf.Object.Flipped ? Width : -Width) / 2, 0);
        }
    }

    protected override void OnStarted() => this.Listen<OnInGameRestartEvent>(_ => Close());

    void SetLeafAngle(float angle)
    {
        foreach (SpriteVisual leaf in Leaves)
            leaf.Object.LocalAngle = angle;
    }

    [Template("Prefabs/LevelObjects/Trapdoor")]
    static SceneObject Build()
    {
        var door = new Trapdoor { Floor = new(Shape.Box(1, Thickness)), Leaves = [Leaf(), Leaf()], Sound = LevelParts.LevelSound("Trapdoor") };
        return new("Trapdoor", layer: "ground") { door, door.Floor, new SceneObject("left") { door.Leaves[0] }, new SceneObject("right", flipped: true) { door.Leaves[1] } };
    }

    static SpriteVisual Leaf()
    {
        SpriteVisual leaf = LevelParts.Picture("Movers/movers#trapdoor", -40);
        leaf.Mode = SpriteMode.Sliced;
        return leaf;
    }
}
