namespace Mirevale.Hud.Tutorial.Actions;

/// <summary>Lets the player use the tagged controls and those allowed earlier, but no others. Without tags, it only blocks the others.</summary>
public class TutorialAction_AddSimulatedInputTarget : TutorialAction_Tagged
{
    public override After? Execute()
    {
        Game.Inst.mInput.SimulatedInput.Enable(true);
        return base.Execute();
    }

    protected override void Execute(SceneObject target) => Game.Inst.mInput.SimulatedInput.AddTarget((Component)target.Get<IPointerDown>()!);
}
