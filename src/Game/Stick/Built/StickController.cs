using Mirevale.Stick.Animation;
using Mirevale.Stick.Built.Descriptions;
using Mirevale.Stick.Outfits;

namespace Mirevale.Stick.Built;

/// <summary>Builds a figure from a description twice: as a static drawing, and as a ragdoll that copies the pose of the drawing or of an animated skeleton.</summary>
public class StickController : Component
{
    const float HipHeight = 0.915f;   // metres from the ground to the hip of the animated skeleton

    public StickPhysicsController Physics;
    public StickRenderer Renderer;
    public SAController SaController;

    public bool FromAnimation = true,   // copy the animated skeleton instead of the drawing
        WorldSpace = true;   // copy world angles instead of joint angles

    public bool Mirror { get; private set; }

    /// <summary>Builds the drawing and the ragdoll. Call this only once.</summary>
    public void CreateFromDescription(StickDescription description)
    {
        Renderer.CreateFromDescription(description);
        Renderer.Object.LocalPosition = Physics.Object.LocalPosition = new(0, Renderer.Object.Position.Y - Renderer.Bounds.Low.Y);
        Physics.CreateFromDescription(description);
    }

    public void SetOrientationLeft() => SetOrientation(SOrientation.left);
    public void SetOrientationRight() => SetOrientation(SOrientation.right);

    protected override void OnFixedStep() => Physics.CopyAnglesFromRig(FromAnimation ? SaController : Renderer, WorldSpace, Mirror);

    void SetOrientation(SOrientation orientation)
    {
        Mirror = orientation == SOrientation.left;
        Physics.ApplyOrientation(orientation);
    }

    [Template("Prefabs/Stick/Built")]
    static SceneObject BuildFigure()
    {
        SAController skeleton = SkeletonBuilder.Build();
        SkeletonBuilder.AddClips(skeleton);
        LimbSprites.AddTo(skeleton);
        skeleton.Object.LocalPosition = new(0, HipHeight);
        skeleton.SelfOrienation.Value = SOrientation.right;
        var physics = new StickPhysicsController { RotateForce = 1000, RotateDamper = 30, HingeJointSpringForce = 60, HingeJointDamper = 3 };
        var controller = new StickController { Physics = physics, Renderer = new(), SaController = skeleton };
        return new("Built") { controller, new SceneObject("physics") { physics }, new SceneObject("renderer") { controller.Renderer }, skeleton.Object };
    }
}
