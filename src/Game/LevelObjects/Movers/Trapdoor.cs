using Korvo.Audio;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Movers;

/// <summary>A trapdoor that drops anything on it when it opens. The origin is the middle of its top edge.</summary>
public class Trapdoor : Component
{
    const float Thickness = 0.4f;   // metres
    const float OpenAngle = 88,   // degrees
        SwingTime = 0.9f;   // seconds

    public float Width = 6;   // metres
    public Collider Floor;   // enabled while the trapdoor is closed
    public SpriteVisual[] Leaves;   // each swings around its outer end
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
        var door = new Trapdoor { Floor = new(Shape.Box(1, Thickness)), Leaves = [CreateLeaf(), CreateLeaf()], Sound = LevelParts.GetLevelSound("Trapdoor") };
        return new("Trapdoor", layer: "ground") { door, door.Floor, new SceneObject("left") { door.Leaves[0] }, new SceneObject("right", flipped: true) { door.Leaves[1] } };
    }

    static SpriteVisual CreateLeaf()
    {
        SpriteVisual leaf = LevelParts.CreatePicture("Movers/movers#trapdoor", -40);
        leaf.Mode = SpriteMode.Sliced;
        return leaf;
    }
}
