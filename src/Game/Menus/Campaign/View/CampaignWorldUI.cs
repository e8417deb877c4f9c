namespace Mirevale.Menus.Campaign.View;

/// <summary>Holds the signs on the campaign map. Dragging a sign scrolls the map instead of clicking the sign.</summary>
public class CampaignWorldUI : Component, IDrag
{
    public Canvas Canvas;
    public UiRect Root;

    /// <summary>Resizes the canvas to cover an area of the world, because signs outside the canvas wouldn't be drawn.</summary>
    public void CoverArea(Box area)
    {
        Root.ExtraSize = area.Size / Object.Scale;
        Object.Position = area.Center;
    }

    /// <summary>Does nothing, because <see cref="CampaignMapCamera"/> handles dragging itself.</summary>
    void IDrag.OnDrag(UiPointer pointer)
    {
    }
}
