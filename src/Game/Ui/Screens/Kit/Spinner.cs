namespace Mirevale.Ui.Screens.Kit;

/// <summary>Half a turn a second, whatever the game's time does.</summary>
public class Spinner : Component
{
    protected override void OnFrame() => Object.LocalAngle -= 180 * Clock.RealDelta;
}
