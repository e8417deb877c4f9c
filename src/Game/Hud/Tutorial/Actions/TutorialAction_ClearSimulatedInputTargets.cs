namespace Mirevale.Hud.Tutorial.Actions;

/// <summary>Lets the player use all controls again.</summary>
public class TutorialAction_ClearSimulatedInputTargets : TutorialAction
{
    public override After? Execute()
    {
        Game.Inst.mInput.SimulatedInput.ClearTargets();
        Game.Inst.mInput.SimulatedInput.Enable(false);
        return null;
    }
}
