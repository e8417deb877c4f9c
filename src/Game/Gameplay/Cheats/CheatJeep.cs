using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Gameplay.Roles;

namespace Mirevale.Gameplay.Cheats;

/// <summary>The boss's truck, summoned by phone with a bandit still standing in the back. His feet are attached until a bump throws him off.</summary>
public class CheatJeep : Component
{
    const float FootGrip = 900;   // newtons, for each of the bandit's feet

    static readonly Vector2 RiderPosition = new(-1.5f, 2.2f);

    public CarVehicle Jeep;
    public SEnemy Rider;

    /// <summary>Sets the speed of both the truck and the bandit on it.</summary>
    public void SetSpeed(Vector2 speed)
    {
        Jeep.SetVelocity(speed);
        Rider.controller.physicsController.LimbsRbAction(body => body.Velocity = speed);
    }

    protected override void OnStarted()
    {
        Rider.IsKillToWin = false;
        Rider.ConfigureEnemy();
        SController figure = Rider.controller;
        figure.SwitchToRagdoll();
        figure.movement.Walk(FigureMovement.StandClip);
        foreach (string foot in new[] { "lleg3", "rleg3" })
            figure.physicsController.GetPhysicsLimb(foot)!.Object.Add(new WeldJoint { OtherBody = Jeep.MainRb, BreakForce = FootGrip });
    }

    [Template("Prefabs/Vehicles/BossJeep/Jeep_Boss_Cheat")]
    static SceneObject Build()
    {
        SceneObject jeep = Assets.Get<Template>("Prefabs/Vehicles/BossJeep_0")!.Build(), rider = Assets.Get<Template>("Prefabs/Stick/Enemies/Brawler")!.Build();
        rider.LocalPosition = RiderPosition;
        return new("Jeep_Boss_Cheat") { new CheatJeep { Jeep = jeep.Get<CarVehicle>()!, Rider = rider.Get<SEnemy>()! }, jeep, rider };
    }
}
