namespace Mirevale.Menus.Campaign.View;

/// <summary>Carries the signs of the map. A press that begins on one of them and becomes a drag moves the map, and is no click.</summary>
public class CampaignWorldUI : Component, IDrag
{
    public Canvas Canvas;
    public UiRect Root;

    /// <summary>What lies beyond isn't drawn.</summary>
    public void Cover(Box world)
    {
        Root.Extra = world.Size / Object.Scale;
        Object.Position = world.Center;
    }

    /// <summary>The camera follows the pointer by itself.</summary>
    void IDrag.OnDrag(UiPointer pointer)
    {
    }
}
