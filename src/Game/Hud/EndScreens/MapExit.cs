using Mirevale.Editor.View;
using Mirevale.Gameplay;
using Mirevale.Menus;
using Mirevale.Services.Analytics;

namespace Mirevale.Hud.EndScreens;

/// <summary>Handles leaving, editing and restarting a player-made map.</summary>
static class MapExit
{
    public static void BindButtons(MButton leaveButton, MButton editButton, MButton restartButton, Action closeScreen)
    {
        editButton.EnableRootGO(GameSystem.inst.MapController!.Model.Meta.CanEdit);
        leaveButton.OnClickEvent += closeScreen + LeaveMap;
        editButton.OnClickEvent += closeScreen + MapEditorInGameUI.ReturnToEditor;
        restartButton.OnClickEvent += closeScreen + GameSystem.inst.RestartLevel;
    }

    public static void LeaveMap()
    {
        double sessionTime = GameSystem.mapLoadArgs!.SessionTime + GameSystem.CurrentPlaytime;
        Game.Analytics.LogEventFromParameters("MapEditor_MapSessionEnd", new StatisticsParam("MapEditor_MapSessionTime", (int)sessionTime));
        FlowManager.ReturnToMap(GameSystem.mapLoadArgs.FileId, GameSystem.mapLoadArgs.OnlineMapDto).Forget();
    }
}
