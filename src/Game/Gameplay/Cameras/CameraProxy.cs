namespace Mirevale.Gameplay.Cameras;

/// <summary>Lets level files control the camera. They can't refer to it directly, because it may have been created by an earlier level.</summary>
public class CameraProxy : Component
{
    /// <summary>How long the player can be outside a fixed view before the camera starts following again, in seconds (real time, excluding pauses).</summary>
    const double MaxTimeOutOfView = 1;

    /// <summary>The offset from the target to the centre of the view, and half the view height, in metres.</summary>
    public Vector2 Offset = new(7, 1.5f);
    public float Size = 9;

    /// <summary>How long <see cref="LookAhead"/> lasts, in seconds (game time). Returning to the checkpoint also ends it.</summary>
    public float Time = float.MaxValue;
    public float TransitionTime = 0.5f;   // seconds to reach a fixed view

    /// <summary>Whether to look ahead even before the player sets off from the first stage.</summary>
    public bool FromTheStart;

    Routine? _watchRoutine;

    static CameraFollow Camera => CameraFollow.inst!;

    CameraFollowArgs LookAheadView => new() { WorldOffset = Offset, CamSize = Size };

    /// <summary>Shows more of the level ahead. Call this when a stage starts, so it happens again after every return to the checkpoint.</summary>
    [SceneCall]
    public void LookAhead() => Camera.ShowLevelView(LookAheadView, Time);

    /// <summary>Returns to the normal view.</summary>
    [SceneCall]
    public void EndLook() => Camera.EndLevelView();

    /// <summary>Holds a fixed view until the player has been out of frame for a while, e.g. after a strong recoil.</summary>
    [SceneCall]
    public void Watch(SceneObject center)
    {
        Camera.SetCameraState(new CameraState { center = center.Position, size = Size }, new() { time = TransitionTime });
        _watchRoutine?.Stop();
        _watchRoutine = Run(FollowOnceOutOfView());
    }

    protected override void OnStarted()
    {
        if (!FromTheStart)
            return;
        Run(LookAheadWhenReady());
        this.Listen<OnInGameRestartEvent>(restart =>
        {
            if (LevelController.instance.CheckpointStage.Value == restart.initialStageController)
                LookAhead();
        });
    }

    static IEnumerator<After> FollowOnceOutOfView()
    {
        for (double lastSeen = Clock.UnpausedNow; Clock.UnpausedNow < lastSeen + MaxTimeOutOfView || !FollowPlayer();)
        {
            yield return After.Frame;
            if (!GameSystem.inst.IsPlaying || Camera.cam.View.Contains(SController.PlayerFigure!.GetCurrentRootT().Position))
                lastSeen = Clock.UnpausedNow;
        }
    }

    /// <summary>Leaves the fixed view. Returns false if the camera is still moving.</summary>
    static bool FollowPlayer()
    {
        Camera.ResetLevelViewOffset();   // chosen for where the player starts; elsewhere, the view could show little but ground
        return Camera.ReturnFromCameraState();
    }

    IEnumerator<After> LookAheadWhenReady()
    {
        yield return After.True(static () => Camera.target.Exists());
        LookAhead();
    }
}
