namespace Mirevale.Hud.EndScreens;

static class EndScreenTemplates
{
    [Template("Prefabs/UI/EndScreens/WinScreen_Default")]
    static SceneObject Win() => Make.Dialog(new WinScreen_Default());

    [Template("Prefabs/UI/EndScreens/LoseScreen_Default")]
    static SceneObject Lose() => Make.Dialog(new LoseScreen_Default());
}
