namespace Mirevale.Gameplay.View;

/// <summary>Lets a level's events direct the camera. They can't call it themselves: it may be the one that an earlier level brought.</summary>
public class CameraProxy : Component
{
    /// <summary>From a picture that stands still, in real seconds.</summary>
    const double MaxTimeOutOfView = 1;

    /// <summary>From whom the camera follows to the middle of the view, and half its height.</summary>
    public Vector2 Offset = new(7, 1.5f);
    public float Size = 9;

    /// <summary>Of a look ahead, in seconds of the game. It also ends when the player goes back to his checkpoint.</summary>
    public float Time = float.MaxValue;

    /// <summary>In seconds, until it sees what it shall watch.</summary>
    public float TransitionTime = 0.5f;

    /// <summary>Looks ahead before the player starts, too, each time that he begins at the first stage.</summary>
    public bool FromTheStart;

    Routine? _watch;

    static CameraFollow Camera => CameraFollow.inst!;

    CameraFollowArgs LookAheadView => new() { WorldOffset = Offset, CamSize = Size };

    /// <summary>Shows more of the way. For the start of a stage, so that it comes again with every try.</summary>
    [SceneCall]
    public void LookAhead() => Camera.ShowLevelView(LookAheadView, Time);

    /// <summary>He has seen enough, and is followed as usual.</summary>
    [SceneCall]
    public void EndLook() => Camera.EndLevelView();

    /// <summary>Stays there, unless the player gets out of the picture for good: the kick of a weapon takes him far.</summary>
    [SceneCall]
    public void Watch(SceneObject middle)
    {
        Camera.SetCameraState(new CameraState { center = middle.Position, size = Size }, new() { time = TransitionTime });
        _watch?.Stop();
        _watch = Run(FollowOnceOutOfView());
    }

    /// <summary>Until a stage takes the player again.</summary>
    [SceneCall]
    public void Follow(SceneObject target) => Camera.target = target;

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
        for (double lastSeen = Clock.UnpausedNow; Clock.UnpausedNow < lastSeen + MaxTimeOutOfView || !Camera.ReturnFromCameraState();)
        {
            yield return After.Frame;
            if (!GameSystem.inst.IsPlaying || Camera.cam.View.Contains(SController.Played!.GetCurrentRootT().Position))
                lastSeen = Clock.UnpausedNow;
        }
    }

    IEnumerator<After> LookAheadWhenReady()
    {
        yield return After.True(static () => Camera.target.Exists());
        LookAhead();
    }
}
