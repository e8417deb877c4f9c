using Korvo.Audio;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Movers;

/// <summary>Opens to the player who comes from below, and bears him when he falls back. Its origin is its hinge, at the height of its upper side.</summary>
public class Flap : Component, IContactListener
{
    const float Thickness = 0.3f;

    /// <summary>In degrees, and for how many seconds of the game.</summary>
    const float OpenAngle = 80, SwingTime = 0.25f;

    /// <summary>In metres.</summary>
    public float Width = 4;

    /// <summary>Bears, as long as it is closed.</summary>
    public Collider Floor;
    public SpriteVisual Leaf;
    public AudioInfoSO Sound;

    /// <summary>Of the stage on it. Closed until somebody lands here: who only flies by isn't held up.</summary>
    public SceneObject? Entrance;

    /// <summary>Stands on it, and so only while it is closed.</summary>
    public SceneObject? Flag;

    public void ContactBegan(Contact contact) => Entrance?.Active = true;

    protected override void OnCreated()
    {
        Floor.Shape = Shape.Box(Width, Thickness, new(Width / 2, -Thickness / 2));
        Leaf.Size = new(Width, Thickness);
        SetOpen(true);
    }

    protected override void OnFixedStep()
    {
        if (SController.PlayerFigure is not { } figure)
            return;
        if (Floor.Enabled && figure.GetCurrentRootT().Position.Y < Object.Position.Y - Thickness)
            SetOpen(true);
        else if (!Floor.Enabled && figure.physicsController.physicsLimbs.All(limb => limb.t.Position.Y > Object.Position.Y))
            SetOpen(false);
    }

    void SetOpen(bool isOpen)
    {
        Floor.Enabled = !isOpen;
        Flag?.Active = !isOpen;
        Tween.Stop(this);
        if (isOpen)
            Leaf.Object.LocalAngle = OpenAngle;
        else
        {
            AudioManager.Instance.PlayAt(Sound, Object.Position);
            Tween.Value(this, OpenAngle, 0, SwingTime, angle => Leaf.Object.LocalAngle = angle).With(Ease.InQuad);
        }
    }

    [Template("Prefabs/LevelObjects/Flap")]
    static SceneObject Build()
    {
        var flap = new Flap { Floor = new(Shape.Box(1, Thickness)), Leaf = LevelParts.Picture("Props/chimney#tin", -40), Sound = LevelParts.LevelSound("Trapdoor") };
        flap.Leaf.Mode = SpriteMode.Tiled;
        return new("Flap", layer: "ground") { flap, flap.Floor, new SceneObject("leaf") { flap.Leaf } };
    }
}
