using Mirevale.Economy.Requirements;
using Mirevale.Editor.Hub;
using Mirevale.Maps.Storage;
using Mirevale.Menus.Main;
using Mirevale.Workshop.MapPage;

namespace Mirevale.Menus;

/// <summary>Handles navigation that involves several screens, such as returning from a level to its map's page.</summary>
public class FlowManager : Component
{
    public static FlowManager inst;

    /// <summary>Whether the player has enough stars to unlock the map editor. Otherwise, the result's message says how many they need.</summary>
    public static RequirementCheckResult MapEditorCheckRequirement => Assets.Get<Requirement>("Content/Requirements/MapEditor")!.Check();

    public static bool MapEditorIsUnlocked => MapEditorCheckRequirement.Success;

    public static void OpenCreateScreen() => ScreenManager.inst.Create(new CreateScreenData());

    /// <summary>Opens a map's page, even if the player hasn't unlocked the map editor. Does nothing during a level.</summary>
    public static void ShowMap(MapController map)
    {
        if (!Game.IsMenu)
            return;
        ScreenManager.inst.HideAllCurrent<MapScreen>();
        ScreenManager.inst.HideAllCurrent<PublishedMapScreen>();
        if (map.Model.Meta.IsPublished)
            ScreenManager.inst.Create(new PublishedMapScreenData(map));
        else
            ScreenManager.inst.Create(new MapScreenData(map));
    }

    /// <summary>Loads the menu and opens the map's page, with the workshop or the player's own maps behind it.</summary>
    /// <param name="onlineMap">The map's workshop entry, if the player opened it from there.</param>
    public static async Task ReturnToMap(Guid mapId, MapDto? onlineMap = null)
    {
        await Game.LoadMenu();
        MapManager.inst.TryGetMap(mapId, out MapController? localMap);
        if (onlineMap != null || localMap is { Model.Meta.IsPublished: true })
            MainMenuCanvas.TryShowWorkshopScreen();
        else if (localMap != null)
            OpenCreateScreen();
        if (onlineMap != null)
            MapManager.inst.TryOpenOnlineMap(onlineMap);
        else if (localMap != null)
            ShowMap(localMap);
    }
}
