using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;

namespace Mirevale.Hud.Widgets;

/// <summary>Points out the way back while the player lies somewhere and gets no further: its buttons hop, and a hint stands beside them. Unless a yellow button is there, its keys lead back.</summary>
public class Nudge : Component
{
    /// <summary>In seconds: of lying before the first hop, of riding or walking, and between two hops.</summary>
    const double Patience = 1.5, MovingPatience = 2.5, Pause = 1.5;

    /// <summary>Who crawls on gets further than this, and who walks further than that: on a slope too steep for him he treads to and fro.</summary>
    const float Reach = 0.5f, WalkingReach = 1.5f;

    public SceneObject Buttons;
    public SceneObject Hint;

    /// <summary>Shown on the hint while it leads back.</summary>
    public SceneObject MainKey;

    /// <summary>Of the buttons, which have them only while the hint stands and no yellow button needs them.</summary>
    readonly List<ButtonKey> _mainKeys = [];
    readonly List<ButtonKey> _others = [];
    Vector2 _place;
    double _nextHop;

    protected override void OnCreated()
    {
        Buttons.AllBelow(_mainKeys, inactive: true);
        _mainKeys.RemoveAll(static key => key.Action == InputAction.Retry);
    }

    protected override void OnEnabled()
    {
        WaitAnew();
        LendMainKeys(false);
    }

    protected override void OnFrame()
    {
        SController player = SPlayer.instance.controller;
        Vector2 place = player.GetCurrentRootT().Position;
        if (GameSystem.inst.State != GameState.Gameplay || player.State.Value != SCState.physics || Vector2.Distance(place, _place) > (player.RagdollState.Value == StickRagdollState.Walk ? WalkingReach : Reach) || LiesAsDropped(place) || player.CurrentVehicle is Vehicle { MainRb.Kinematic: true })
        {
            _place = place;
            WaitAnew(player.CurrentVehicle != null || player.RagdollState.Value == StickRagdollState.Walk);
        }
        else if (Clock.Now >= _nextHop)
        {
            (_nextHop, Hint.Active) = (Clock.Now + Pause, true);
            Buttons.PunchScale(new(0.35f), 0.6f, vibrato: 6, elasticity: 0.3f);
        }
        LendMainKeys(Hint.Active && GameSystem.IsRestartable && !HasYellowButton());
    }

    void LendMainKeys(bool lend)
    {
        MainKey.Active = lend;
        foreach (ButtonKey key in _mainKeys)
            key.Enabled = lend;
    }

    /// <summary>Such as the gas of what he rides.</summary>
    bool HasYellowButton()
    {
        GameplayUI.inst.ControlScreensContainer.Object.AllBelow(_others);
        return _others.Exists(static key => key.Action == InputAction.Shoot);
    }

    /// <summary>Straight below the stage that dropped him: he has tried nothing yet, and would only be dropped there again.</summary>
    static bool LiesAsDropped(Vector2 place) =>
        LevelController.instance.CheckpointStage.Value is { Type: StageType.Ragdoll } stage && MathF.Abs(place.X - stage.Object.Position.X) < Reach;

    void WaitAnew(bool moves = false) => (_nextHop, Hint.Active) = (Clock.Now + (moves ? MovingPatience : Patience), false);
}
