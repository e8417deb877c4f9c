using Mirevale.Gameplay.Cameras;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>The player steers the trolley on which he hangs.</summary>
public class Level24Helper : TrashBoxHelper
{
    /// <summary>In newtons.</summary>
    public float force = 20;

    /// <summary>What is seen of the trolley. It hangs straight down, however he turns himself and the trolley.</summary>
    public SceneObject? Claw;

    /// <summary>From the rail down to the chute, into which he must fall.</summary>
    protected override TempFollowSettings View => base.View with { targetCamSize = 8.5f, offset = new(3, -4.2f) };

    protected override void OnFrame() => Claw?.Angle = 0;

    protected override void OnFixedStep()
    {
        base.OnFixedStep();
        if (SController.PlayerFigure is { } figure)
            trashBoxRb!.AddForce(new(force * figure.torqueInput, 0));
    }
}
