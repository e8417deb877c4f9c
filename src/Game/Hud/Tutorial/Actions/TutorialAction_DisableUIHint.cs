namespace Mirevale.Hud.Tutorial.Actions;

public class TutorialAction_DisableUIHint : TutorialAction
{
    public override After? Execute()
    {
        ScreenManager.inst.HideAllCurrent<HintScreen>();
        return null;
    }
}
