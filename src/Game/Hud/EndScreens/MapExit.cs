using Mirevale.Editor.View;
using Mirevale.Gameplay;
using Mirevale.Menus;
using Mirevale.Services.Analytics;

namespace Mirevale.Hud.EndScreens;

/// <summary>Handles leaving, editing and restarting a player-made map.</summary>
static class MapExit
{
    public static void BindButtons(MButton leave, MButton edit, MButton restart, Action closeScreen)
    {
        edit.EnableRootGO(GameSystem.inst.MapController!.Model.Meta.CanEdit);
        leave.OnClickEvent += closeScreen + Leave;
        edit.OnClickEvent += closeScreen + MapEditorInGameUI.BackToEditor;
        restart.OnClickEvent += closeScreen + GameSystem.inst.RestartLevel;
    }

    public static void Leave()
    {
        double sessionTime = GameSystem.mapLoadArgs!.SessionTime + GameSystem.CurrentPlaytime;
        Game.Analytics.LogEventFromParameters("MapEditor_MapSessionEnd", new StatisticsParam("MapEditor_MapSessionTime", (int)sessionTime));
        FlowManager.ReturnToMap(GameSystem.mapLoadArgs.FileId, GameSystem.mapLoadArgs.OnlineMapDto).Forget();
    }
}
