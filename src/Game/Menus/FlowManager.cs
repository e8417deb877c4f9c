using Mirevale.Economy.Requirements;
using Mirevale.Editor.Hub;
using Mirevale.Maps.Storage;
using Mirevale.Menus.Main;
using Mirevale.Workshop.MapPage;

namespace Mirevale.Menus;

/// <summary>The flows that cross screens: the way into the create hub, and back to a map.</summary>
public class FlowManager : Component
{
    public static FlowManager inst;

    /// <summary>The editor is for who knows a few levels.</summary>
    public static RequirementCheckResult MapEditorCheckRequirement => Assets.Get<Requirement>("Content/Requirements/MapEditor")!.Check();

    public static bool MapEditorIsUnlocked => MapEditorCheckRequirement.Success;

    public static void OpenCreateScreen() => ScreenManager.inst.Create(new CreateScreenData());

    /// <summary>Also to who may not build yet. In a level nothing comes in his way.</summary>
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

    /// <summary>Who leaves a map finds himself on its page, and behind it the list that it comes from.</summary>
    /// <param name="online">If he came from the workshop.</param>
    public static async Task ReturnToMap(Guid map, MapDto? online = null)
    {
        await Game.LoadMenu();
        MapManager.inst.TryGetMap(map, out MapController? found);
        if (online != null || found is { Model.Meta.IsPublished: true })
            MainMenuCanvas.TryShowWorkshopScreen();
        else if (found != null)
            OpenCreateScreen();
        if (online != null)
            MapManager.inst.TryOpenOnlineMap(online);
        else if (found != null)
            ShowMap(found);
    }
}
