namespace Mirevale.Hud.Tutorial.Actions;

public class TutorialAction_Delay : TutorialAction
{
    /// <summary>In seconds.</summary>
    public float Delay = 1;
    public bool Realtime = true;

    public override After? Execute() => Realtime ? After.RealSeconds(Delay) : After.Seconds(Delay);
}
