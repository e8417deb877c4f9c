namespace Mirevale.Hud.Tutorial.Actions;

public class TutorialAction_Delay : TutorialAction
{
    public float Delay = 1;   // seconds
    public bool Realtime = true;

    public override After? Execute() => Realtime ? After.RealSeconds(Delay) : After.Seconds(Delay);
}
