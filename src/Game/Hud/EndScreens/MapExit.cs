using Mirevale.Editor.View;
using Mirevale.Gameplay;
using Mirevale.Menus;
using Mirevale.Services.Analytics;

namespace Mirevale.Hud.EndScreens;

/// <summary>The ways out of a player-made map, won or lost.</summary>
static class MapExit
{
    /// <param name="close">The end screen.</param>
    public static void BindButtons(MButton leave, MButton edit, MButton restart, Action close)
    {
        edit.EnableRootGO(GameSystem.inst.MapController!.Model.Meta.CanEdit);
        leave.OnClickEvent += close + Leave;
        edit.OnClickEvent += close + MapEditorInGameUI.BackToEditor;
        restart.OnClickEvent += close + GameSystem.inst.RestartLevel;
    }

    public static void Leave()
    {
        double session = GameSystem.mapLoadArgs!.SessionTime + GameSystem.CurrentPlaytime;
        Game.Analytics.LogEventFromParameters("MapEditor_MapSessionEnd", new StatisticsParam("MapEditor_MapSessionTime", (int)session));
        FlowManager.ReturnToMap(GameSystem.mapLoadArgs.FileId, GameSystem.mapLoadArgs.OnlineMapDto).Forget();
    }
}
