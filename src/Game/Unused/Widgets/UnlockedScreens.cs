using Mirevale.Hud;
using Mirevale.Menus;

namespace Mirevale.Unused.Widgets;

/// <summary>Tells players what they have just unlocked with their stars.</summary>
public static class UnlockedScreens
{
    public const string Campaign = "Prefabs/UI/CampaignUnlocked";

    const string MapEditor = "Prefabs/UI/MapEditorUnlocked";

    /// <summary>Announces the map editor the first time it's available. Returns whether the announcement was shown.</summary>
    public static bool TryShowMapEditorUnlocked()
    {
        if (Game.Data.Gameplay.ShownMapEditorUnlockScreen || !FlowManager.MapEditorIsUnlocked)
            return false;
        Game.Data.Gameplay.ShownMapEditorUnlockScreen = true;
        ScreenManager.inst.Create(Assets.Get<Template>(MapEditor)!, new BasicScreenData());
        return true;
    }

    [Template(Campaign)]
    static SceneObject BuildCampaignScreen() => BuildScreen("PlayMode.Campaign.Jungle", "campaign.Jungle.background");

    [Template(MapEditor)]
    static SceneObject BuildMapEditorScreen() => BuildScreen("Menu.Create", "PlayModes/Workshop");

    static SceneObject BuildScreen(string titleKey, string spriteName)
    {
        var screen = new BasicScreen { CloseButton = UiKit.MainButton("OK") };
        Image image = UiKit.CoverImage().Sized(height: 220);
        image.Sprite = Assets.Get<Sprite>("Sprites/" + spriteName);
        return HudParts.CreateDialog(screen, "happy", UiKit.Title(titleKey), image, UiKit.Line("Campaign.IsOpen").Centered(), UiKit.CenteredRow(screen.CloseButton));
    }
}
