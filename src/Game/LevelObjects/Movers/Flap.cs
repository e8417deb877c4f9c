using Korvo.Audio;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Movers;

/// <summary>A hatch that lets the player fly through from below, then closes and catches the figure as it falls back. The origin is the hinge, level with the top of the hatch.</summary>
public class Flap : Component, IContactListener
{
    const float Thickness = 0.3f;   // metres
    const float OpenAngle = 80,   // degrees
        SwingTime = 0.25f;   // seconds

    public float Width = 4;   // metres
    public Collider Floor;   // enabled while the hatch is closed
    public SpriteVisual Leaf;
    public AudioInfoSO Sound;

    /// <summary>The entrance to the stage on the hatch. Inactive until something lands on the hatch, because the entrance would stop figures flying past.</summary>
    public SceneObject? Entrance;
    public SceneObject? Flag;   // stands on the hatch, so it's hidden while the hatch is open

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
        var flap = new Flap { Floor = new(Shape.Box(1, Thickness)), Leaf = LevelParts.CreatePicture("Props/chimney#tin", -40), Sound = LevelParts.GetLevelSound("Trapdoor") };
        flap.Leaf.Mode = SpriteMode.Tiled;
        return new("Flap", layer: "ground") { flap, flap.Floor, new SceneObject("leaf") { flap.Leaf } };
    }
}
