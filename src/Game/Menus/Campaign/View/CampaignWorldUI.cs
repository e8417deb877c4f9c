namespace Mirevale.Menus.Campaign.View;

/// <summary>Holds the signs on the campaign map. Dragging a sign scrolls the map instead of clicking the sign.</summary>
public class CampaignWorldUI : Component, IDrag
{
    public Canvas Canvas;
    public UiRect Root;

    /// <summary>Resizes the canvas to cover this area, because signs outside it wouldn't be drawn.</summary>
    public void Cover(Box world)
    {
        Root.Extra = world.Size / Object.Scale;
        Object.Position = world.Center;
    }

    /// <summary>Does nothing, because <see cref="CampaignMapCamera"/> follows the pointer on its own.</summary>
    void IDrag.OnDrag(UiPointer pointer)
    {
    }
}
