namespace Mirevale.Menus.Campaign.Nodes;

/// <summary>A node's clickable sign on the campaign map.</summary>
public abstract class CampaignNodeUI : Component, IClick
{
    public UiRect Root;   // scaled according to the node's state
    public SceneObject CompletedGroup;

    /// <summary>The sign's scale over the course of one pulse. Signs pulse while the player can choose them.</summary>
    public Curve ChooseAnimationCurve;

    public event Action? OnClickEvent;

    void IClick.OnClick(UiPointer pointer) => OnClickEvent?.Invoke();
}
