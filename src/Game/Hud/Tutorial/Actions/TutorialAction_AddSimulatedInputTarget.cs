namespace Mirevale.Hud.Tutorial.Actions;

/// <summary>Blocks all controls except the tagged ones and those allowed earlier.</summary>
public class TutorialAction_AddSimulatedInputTarget : TutorialAction_Tagged
{
    public override After? Execute()
    {
        Game.Inst.mInput.SimulatedInput.Enable(true);
        return base.Execute();
    }

    protected override void Execute(SceneObject target) => Game.Inst.mInput.SimulatedInput.AddTarget((Component)target.Get<IPointerDown>()!);
}
