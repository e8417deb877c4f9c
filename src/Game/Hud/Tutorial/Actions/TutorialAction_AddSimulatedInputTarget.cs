namespace Mirevale.Hud.Tutorial.Actions;

/// <summary>Lets the player use these controls, and besides them only what he was allowed before. Without tags it only shuts the gate.</summary>
public class TutorialAction_AddSimulatedInputTarget : TutorialAction_Tagged
{
    public override After? Execute()
    {
        Game.Inst.mInput.SimulatedInput.Enable(true);
        return base.Execute();
    }

    protected override void Execute(SceneObject target) => Game.Inst.mInput.SimulatedInput.AddTarget((Component)target.Get<IPointerDown>()!);
}
