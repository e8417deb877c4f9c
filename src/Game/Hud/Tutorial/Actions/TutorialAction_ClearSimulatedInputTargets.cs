namespace Mirevale.Hud.Tutorial.Actions;

/// <summary>The player may use everything again.</summary>
public class TutorialAction_ClearSimulatedInputTargets : TutorialAction
{
    public override After? Execute()
    {
        Game.Inst.mInput.SimulatedInput.ClearTargets();
        Game.Inst.mInput.SimulatedInput.Enable(false);
        return null;
    }
}
