using Mirevale.Gameplay;
using Mirevale.Hud;
using Mirevale.LevelObjects.Movers;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Teaches the player to go limp and to stiffen up. Doing so opens the trapdoor the player is lying on.</summary>
public class Level07Helper : LevelHelper, IStuckExemption
{
    const float HealthBoostDelay = 1;   // seconds; by then, the player's figure exists
    const float HintInterval = 1;   // seconds between hints, each of which makes the button to press bounce
    const float HealthMultiplier = 2;   // makes up for the player's long fall

    public Trapdoor? floor, floor2;

    bool floor1Entered, floor2Entered;
    double _nextHintTime;

    /// <summary>0 at the start, 1 after the first trapdoor has opened, 3 after the second. 2 is unused.</summary>
    public int helperState { get; private set; }

    /// <summary>Whether the player is lying on a closed trapdoor. Hints then show which button opens it.</summary>
    public bool IsPlayerWaiting => helperState == 0 && floor1Entered || helperState == 1 && floor2Entered;

    [SceneCall]
    public void EnterFloor1() => (floor1Entered, _nextHintTime) = (true, Clock.Now + HintInterval);

    [SceneCall]
    public void EnterFloor2() => (floor2Entered, _nextHintTime) = (true, Clock.Now + HintInterval);

    protected override void OnStarted()
    {
        this.Wait(BoostHealth, HealthBoostDelay);
        this.Listen<OnInGameRestartEvent>(_ => (helperState, floor1Entered, floor2Entered) = (0, false, false));
    }

    protected override void OnFrame()
    {
        if (SController.PlayerFigure is not { } figure)
            return;
        JointsParamsState joints = figure.physicsController.jointParamsState;
        if (helperState == 0 && floor1Entered && joints == JointsParamsState.weak_2_joint)
            Open(floor, 1);
        if (helperState == 1 && floor2Entered && joints == JointsParamsState.strong_2_joint)
            Open(floor2, 3);
        if (Clock.Now > _nextHintTime && IsPlayerWaiting)
            AnimateHint(helperState == 0 ? GameplayUI.inst.RagdollControls.LoosenButton : GameplayUI.inst.RagdollControls.StiffenButton);
    }

    void AnimateHint(MButton button)
    {
        _nextHintTime = Clock.Now + HintInterval;
        button.Object.PunchScale(new(0.35f), 0.6f, vibrato: 6, elasticity: 0.3f);
    }

    void Open(Trapdoor? door, int state)
    {
        door!.Open();
        helperState = state;
        UIMisc.Instance.PlaySuccessSound();
    }

    static void BoostHealth()
    {
        if (SController.PlayerFigure is not { } figure)
            return;
        float health = figure.health;
        figure.SetMaxHealth(HealthMultiplier * figure.maxHealth);
        figure.health = HealthMultiplier * health;
    }
}
