using Mirevale.Stick.Animation;
using Mirevale.Stick.Built.Descriptions;
using Mirevale.Stick.Outfits;

namespace Mirevale.Stick.Built;

/// <summary>Builds a described figure twice: as a drawing, and with a body that follows the drawing or an animation. All three stand on its object.</summary>
public class StickController : Component
{
    /// <summary>Of the animated figure.</summary>
    const float HipHeight = 0.915f;

    public StickPhysicsController Physics;
    public StickRenderer Renderer;
    public SAController SaController;

    /// <summary>Whom the body follows, and whether in the world's angles or in those of its joints.</summary>
    public bool FromAnimation = true, WorldSpace = true;

    public bool Mirror { get; private set; }

    /// <summary>To be called once.</summary>
    public void CreateFromDescription(StickDescription description)
    {
        Renderer.CreateFromDescription(description);
        Renderer.Object.LocalPosition = Physics.Object.LocalPosition = new(0, Renderer.Object.Position.Y - Renderer.Bounds.Low.Y);
        Physics.CreateFromDescription(description);
    }

    public void SetOrientationLeft() => SetOrientation(SOrientation.left);
    public void SetOrientationRight() => SetOrientation(SOrientation.right);

    protected override void OnFixedStep() => Physics.CopyAnglesFromRig(FromAnimation ? SaController : Renderer, WorldSpace, Mirror);

    void SetOrientation(SOrientation side)
    {
        Mirror = side == SOrientation.left;
        Physics.ApplyOrientation(side);
    }

    [Template("Prefabs/Stick/Built")]
    static SceneObject Build()
    {
        SAController skeleton = SkeletonParts.Build();
        SkeletonParts.AddClips(skeleton);
        LimbSprites.AddTo(skeleton);
        skeleton.Object.LocalPosition = new(0, HipHeight);
        skeleton.SelfOrienation.Value = SOrientation.right;
        var physics = new StickPhysicsController { RotateForce = 1000, RotateDamper = 30, HingeJointSpringForce = 60, HingeJointDamper = 3 };
        var controller = new StickController { Physics = physics, Renderer = new(), SaController = skeleton };
        return new("Built") { controller, new SceneObject("physics") { physics }, new SceneObject("drawing") { controller.Renderer }, skeleton.Object };
    }
}
