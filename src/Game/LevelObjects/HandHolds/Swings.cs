using Mirevale.Gameplay.Cameras;

namespace Mirevale.LevelObjects.HandHolds;

/// <summary>Trapezes that the level holds back, and frees when it is their turn.</summary>
public class Swings : HeldPieces
{
    /// <summary>The whole tent, for a while.</summary>
    static readonly TempFollowSettings TentView = new() { targetCamSize = 12, inTransitionTime = 2, followTime = 5, outTransitionTime = 2 };

    public Body[] swingsPieces = [];

    /// <summary>Once for each piece, whether it is freed or held.</summary>
    public SceneEvent onActivateEvent = new();

    protected override Body[] Pieces => swingsPieces;

    [SceneCall]
    public void ActivateSwings(bool activate)
    {
        SetFree(activate);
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
