namespace Mirevale.Menus.Campaign.Nodes;

/// <summary>The clickable sign of a node on the campaign map.</summary>
public abstract class CampaignNodeUI : Component, IClick
{
    public UiRect Root;   // scales with the state of the node
    public SceneObject CompletedGroup;

    /// <summary>The sign's scale over one pulse, which repeats while the player can choose the node.</summary>
    public Curve ChooseAnimationCurve;

    public event Action? OnClickEvent;

    void IClick.OnClick(UiPointer pointer) => OnClickEvent?.Invoke();
}
