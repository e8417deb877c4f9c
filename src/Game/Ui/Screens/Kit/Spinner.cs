namespace Mirevale.Ui.Screens.Kit;

/// <summary>Turns clockwise, whatever the game's time does.</summary>
public class Spinner : Component
{
    /// <summary>In degrees a second.</summary>
    public float Speed = 180;

    protected override void OnFrame() => Object.LocalAngle -= Speed * Clock.RealDelta;
}
