namespace Mirevale.Menus.Campaign.Nodes;

/// <summary>The sign of a node.</summary>
public abstract class CampaignNodeUI : Component, IClick
{
    /// <summary>Grows and breathes with the state of its node.</summary>
    public UiRect Root;
    public SceneObject CompletedGroup;

    /// <summary>Its size while the node can be chosen.</summary>
    public Curve ChooseAnimationCurve;

    public event Action? OnClickEvent;

    void IClick.OnClick(UiPointer pointer) => OnClickEvent?.Invoke();
}
