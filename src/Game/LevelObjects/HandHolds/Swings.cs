using Mirevale.Gameplay.Cameras;

namespace Mirevale.LevelObjects.HandHolds;

/// <summary>A set of trapezes held back until the level releases them.</summary>
public class Swings : ReleasableBodies
{
    static readonly TempFollowSettings TentView = new() { targetCamSize = 12, inTransitionTime = 2, followTime = 5, outTransitionTime = 2 };   // shows the whole tent for a few seconds

    public Body[] swingsPieces = [];
    public SceneEvent onActivateEvent = new();   // raised for each trapeze when the trapezes are released or held back again

    protected override Body[] Bodies => swingsPieces;

    [SceneCall]
    public void ActivateSwings(bool activate)
    {
        SetReleased(activate);
        foreach (Body _ in swingsPieces)
            onActivateEvent.Invoke();
    }

    [SceneCall]
    public void ActivateCameraViewOnParkourLevel9()
    {
        CameraFollow camera = CameraFollow.inst!;
        camera.StopTempFollow();
        camera.TempFollow(TentView with { offset = camera.followOffset });
    }

    [Template("Levels/Swings")]
    static SceneObject Build() => new("Swings") { new Swings() };
}
