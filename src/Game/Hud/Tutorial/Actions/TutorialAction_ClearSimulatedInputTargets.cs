namespace Mirevale.Hud.Tutorial.Actions;

/// <summary>Unblocks all controls.</summary>
public class TutorialAction_ClearSimulatedInputTargets : TutorialAction
{
    public override After? Execute()
    {
        Game.Inst.mInput.SimulatedInput.ClearTargets();
        Game.Inst.mInput.SimulatedInput.Enable(false);
        return null;
    }
}
