using Mirevale.Gameplay.Stages;

namespace Mirevale.Hud.Stages;

/// <summary>Stage controls that consist of nothing but a start button until the stage has started.</summary>
public abstract class WaitingStageScreen<T> : StageControlScreen<T> where T : StageController
{
    public SceneObject BeforeStartGroup;
    public SceneObject AfterStartGroup;
    public MButton StartButton;

    public event Action? OnStartEvent;

    public override void Init()
    {
        base.Init();
        StartButton.OnClickEvent += () => OnStartEvent?.Invoke();
        this.Observe(Stage.State, OnStateChanged);
    }

    /// <summary>Creates the screen with a start button, which <paramref name="afterStart"/> replaces once the stage has started.</summary>
    internal static SceneObject Build(WaitingStageScreen<T> screen, SceneObject afterStart)
    {
        screen.StartButton = StageButtons.CreateLargeButton("play");
        return HudParts.CreateControlScreen(screen, screen.BeforeStartGroup = UiKit.Corner(Anchor.BottomRight, screen.StartButton), screen.AfterStartGroup = afterStart);
    }

    void OnStateChanged(StageState previous, StageState next)
    {
        if (next != StageState.AfterStart)
            return;
        BeforeStartGroup.Active = false;
        AfterStartGroup.Active = true;
    }
}
