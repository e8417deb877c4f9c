using Mirevale.Equipment.Vehicles.Mounts;

namespace Mirevale.Gameplay;

/// <summary>Takes the player back to his stage, at no cost, when he lies about for longer than the rules of the level allow.</summary>
public class Lifeguard : Component
{
    /// <summary>In metres: who has come further has stirred.</summary>
    const float Stir = 0.7f;

    Vector2 _place;
    double _liesSince;

    protected override void OnFrame()
    {
        if (GameSystem.inst is not { IsPlayed: true, LevelTypeInfo.Patience: > 0 and var patience } level)
            return;
        if (IsBusy() || Vector2.Distance(SController.Played!.GetCurrentRootT().Position, _place) > Stir)
            (_place, _liesSince) = (SController.Played!.GetCurrentRootT().Position, Clock.Now);
        else if (Clock.Now > _liesSince + patience)
            level.ForgiveFall();
    }

    /// <summary>Who waits on a stage or aims a gun doesn't lie.</summary>
    static bool IsBusy() => LevelController.instance.CurrentStage.Value != null || LevelController.instance.IsReturning || SController.Played!.CurrentVehicle is GunVehicle;
}
