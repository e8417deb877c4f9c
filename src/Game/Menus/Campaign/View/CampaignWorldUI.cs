namespace Mirevale.Menus.Campaign.View;

/// <summary>Holds the signs on the campaign map. A drag that starts on a sign scrolls the map and doesn't count as a click.</summary>
public class CampaignWorldUI : Component, IDrag
{
    public Canvas Canvas;
    public UiRect Root;

    /// <summary>Resizes the canvas to this area. Signs outside of it wouldn't be drawn.</summary>
    public void Cover(Box world)
    {
        Root.Extra = world.Size / Object.Scale;
        Object.Position = world.Center;
    }

    /// <summary>Does nothing, because the camera follows the pointer on its own.</summary>
    void IDrag.OnDrag(UiPointer pointer)
    {
    }
}
