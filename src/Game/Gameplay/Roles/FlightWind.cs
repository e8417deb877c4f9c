namespace Mirevale.Gameplay.Roles;

/// <summary>The wind in a flying figure's ears.</summary>
public class FlightWind : Component
{
    public SController Controller;
    public SpeedSound Wind;

    protected override void OnFrame() =>
        Wind.Speed = Controller.CurrentModel == StickModel.Physics ? Controller.physicsController.GetRootVelocity().Length() : 0;
}
