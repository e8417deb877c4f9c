using Mirevale.Gameplay.Cameras;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Lets the player steer the trolley they are hanging from.</summary>
public class Level24Helper : TrashBoxController
{
    public float force = 20;   // newtons
    public SceneObject? Claw;   // the visible part of the trolley, which hangs straight down however the rest turns

    /// <summary>A view that reaches from the rail down to the chute the player has to fall into.</summary>
    protected override TempFollowSettings View => base.View with { targetCamSize = 8.5f, offset = new(3, -4.2f) };

    protected override void OnFrame() => Claw?.Angle = 0;

    protected override void OnFixedStep()
    {
        base.OnFixedStep();
        if (SController.PlayerFigure is not { } figure)
            return;
        float speed = figure.physicsController.GetMeanVelocity().X * figure.torqueInput;   // m/s towards where the player steers
        float boost = figure.physicsController.IsGrabbed.Value ? Math.Clamp(3 - speed, 1, 3) : 1;   // gets the trolley moving despite the figure's weight
        trashBoxRb!.AddForce(new(force * boost * figure.torqueInput, 0));
    }
}
