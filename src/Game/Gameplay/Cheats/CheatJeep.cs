using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Gameplay.Roles;

namespace Mirevale.Gameplay.Cheats;

/// <summary>The boss's truck, fetched by telephone so quickly that one of his men still stands on the back. He holds on with his feet, until a bump throws him off.</summary>
public class CheatJeep : Component
{
    /// <summary>In newtons, of each foot.</summary>
    const float Grip = 900;

    static readonly Vector2 Back = new(-1.5f, 2.2f);

    public CarVehicle Jeep;
    public SEnemy Man;

    /// <summary>With everybody on it.</summary>
    public void SetSpeed(Vector2 speed)
    {
        Jeep.SetSpeed(speed);
        Man.controller.physicsController.LimbsRbAction(body => body.Velocity = speed);
    }

    protected override void OnStarted()
    {
        Man.IsKillToWin = false;
        Man.ConfigureEnemy();
        SController figure = Man.controller;
        figure.BecomeRagdoll();
        figure.moves.Walk(Moves.Standing);
        foreach (string foot in new[] { "lleg3", "rleg3" })
            figure.physicsController.GetPhysicsLimb(foot)!.Object.Add(new WeldJoint { Other = Jeep.MainRb, BreakForce = Grip });
    }

    [Template("Prefabs/Vehicles/BossJeep/Jeep_Boss_Cheat")]
    static SceneObject Build()
    {
        SceneObject jeep = Assets.Get<Template>("Prefabs/Vehicles/BossJeep_0")!.Build(), man = Assets.Get<Template>("Prefabs/Stick/Enemies/Brawler")!.Build();
        man.LocalPosition = Back;
        return new("Jeep_Boss_Cheat") { new CheatJeep { Jeep = jeep.Get<CarVehicle>()!, Man = man.Get<SEnemy>()! }, jeep, man };
    }
}
