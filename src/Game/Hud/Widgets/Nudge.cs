using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;
using Mirevale.Stick.Core;

namespace Mirevale.Hud.Widgets;

/// <summary>Points out the way back while the player lies somewhere and gets no further: its buttons hop, and a hint stands beside them.</summary>
public class Nudge : Component
{
    /// <summary>In seconds: of lying before the first hop, and between two.</summary>
    const double Patience = 2.5, Pause = 1.5;

    /// <summary>Who crawls on gets further than this, and who walks further than that: on a slope too steep for him he treads to and fro.</summary>
    const float Reach = 0.5f, WalkingReach = 1.5f;

    public SceneObject Buttons;
    public SceneObject Hint;

    Vector2 _place;
    double _nextHop;

    protected override void OnEnabled() => WaitAnew();

    protected override void OnFrame()
    {
        SController player = SPlayer.instance.controller;
        Vector2 place = player.GetCurrentRootT().Position;
        if (GameSystem.inst.State != GameState.Gameplay || player.State.Value != SCState.physics || Vector2.Distance(place, _place) > (player.RagdollState.Value == StickRagdollState.Walk ? WalkingReach : Reach) || LiesAsDropped(place) || player.CurrentVehicle is Vehicle { MainRb.Kinematic: true })
        {
            _place = place;
            WaitAnew();
        }
        else if (Clock.Now >= _nextHop)
        {
            (_nextHop, Hint.Active) = (Clock.Now + Pause, true);
            Buttons.PunchScale(new(0.35f), 0.6f, vibrato: 6, elasticity: 0.3f);
        }
    }

    /// <summary>Straight below the stage that dropped him: he has tried nothing yet, and would only be dropped there again.</summary>
    static bool LiesAsDropped(Vector2 place) =>
        LevelController.instance.CheckpointStage.Value is { Type: StageType.Ragdoll } stage && MathF.Abs(place.X - stage.Object.Position.X) < Reach;

    void WaitAnew() => (_nextHop, Hint.Active) = (Clock.Now + Patience, false);
}
