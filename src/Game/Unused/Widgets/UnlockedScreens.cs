using Mirevale.Hud;
using Mirevale.Menus;

namespace Mirevale.Unused.Widgets;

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
        var screen = new BasicScreen { CloseButton = UiKit.MainButton("OK") };
        Image shown = UiKit.CoverImage().Sized(height: 220);
        shown.Sprite = Assets.Get<Sprite>("Sprites/" + picture);
        return HudParts.Dialog(screen, "happy", UiKit.Title(title), shown, UiKit.Line("Campaign.IsOpen").Centered(), UiKit.CenteredRow(screen.CloseButton));
    }
}
