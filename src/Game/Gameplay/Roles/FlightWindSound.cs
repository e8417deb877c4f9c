namespace Mirevale.Gameplay.Roles;

/// <summary>Plays the sound of rushing wind while the figure is flying.</summary>
public class FlightWindSound : Component
{
    public SController Controller;
    public SpeedSound WindSound;

    protected override void OnFrame() =>
        WindSound.Speed = Controller.CurrentModel == StickModel.Physics ? Controller.physicsController.GetRootVelocity().Length() : 0;
}
