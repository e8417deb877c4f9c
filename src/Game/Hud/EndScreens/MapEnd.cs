using Mirevale.Gameplay;
using Mirevale.Services;

namespace Mirevale.Hud.EndScreens;

/// <summary>The ways out of a player-made map, won or lost.</summary>
static class MapEnd
{
    /// <param name="close">The end screen.</param>
    public static void Lead(MButton leave, MButton restart, Action close)
    {
        leave.OnClickEvent += close + Leave;
        restart.OnClickEvent += close + GameSystem.inst.RestartLevel;
    }

    static void Leave()
    {
        double session = GameSystem.mapLoadArgs!.SessionTime + GameSystem.CurrentPlaytime;
        Game.Analytics.LogEventFromParameters("MapEditor_MapSessionEnd", new StatisticsParam("MapEditor_MapSessionTime", (int)session));
        GameSystem.inst.GotoMenu().Forget();
    }
}
