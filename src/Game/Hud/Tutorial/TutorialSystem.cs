using Mirevale.Gameplay;

namespace Mirevale.Hud.Tutorial;

/// <summary>Leads a new player through his first level.</summary>
public static class TutorialSystem
{
    public static bool IsTutorial => GameSystem.IsTutorial;

    public static void SetTutorialCompleted()
    {
        Prefs.Set(Game.TutorialCompletedKey, 1);
        Prefs.Save();
    }
}
