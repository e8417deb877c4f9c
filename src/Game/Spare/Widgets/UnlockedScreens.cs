using Mirevale.Hud;
using Mirevale.Menus;

namespace Mirevale.Spare.Widgets;

/// <summary>Tells the player what his stars have just opened.</summary>
public static class UnlockedScreens
{
    /// <summary>The adventure. For whoever announces it.</summary>
    public const string Campaign = "Prefabs/UI/CampaignUnlocked";

    const string MapEditor = "Prefabs/UI/MapEditorUnlocked";

    /// <summary>Once in the life of a save. Gives whether it is shown now.</summary>
    public static bool TryShowMapEditorUnlocked()
    {
        if (Game.Data.Gameplay.ShownMapEditorUnlockScreen || !FlowManager.MapEditorIsUnlocked)
            return false;
        Game.Data.Gameplay.ShownMapEditorUnlockScreen = true;
        ScreenManager.inst.Create(Assets.Get<Template>(MapEditor)!, new BasicScreenData());
        return true;
    }

    [Template(Campaign)]
    static SceneObject CampaignScreen() => Screen("PlayMode.Campaign.Jungle", "campaign.Jungle.background");

    [Template(MapEditor)]
    static SceneObject MapEditorScreen() => Screen("Menu.Create", "PlayModes/Workshop");

    static SceneObject Screen(string title, string picture)
    {
        var screen = new BasicScreen { CloseButton = Make.MainButton("OK") };
        Image shown = Make.FillingPicture().Sized(height: 220);
        shown.Sprite = Assets.Get<Sprite>("Sprites/" + picture);
        return HudParts.Dialog(screen, "happy", Make.Title(title), shown, Make.Line("Campaign.IsOpen").Centered(), Make.Middle(screen.CloseButton));
    }
}
