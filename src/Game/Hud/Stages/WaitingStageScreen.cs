using Mirevale.Gameplay.Stages;

namespace Mirevale.Hud.Stages;

/// <summary>Until the stage has started, it shows nothing but the button for it.</summary>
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

    /// <summary>The screen with its start button, and what comes after it.</summary>
    internal static SceneObject Build(WaitingStageScreen<T> screen, SceneObject afterStart)
    {
        screen.StartButton = StageButtons.CreateLargeButton("play");
        return HudParts.Screen(screen, screen.BeforeStartGroup = UiKit.Corner(Anchor.BottomRight, screen.StartButton), screen.AfterStartGroup = afterStart);
    }

    void OnStateChanged(StageState previous, StageState next)
    {
        if (next != StageState.AfterStart)
            return;
        BeforeStartGroup.Active = false;
        AfterStartGroup.Active = true;
    }
}
