namespace Mirevale.Ui.Widgets;

/// <summary>A bar in the world that stays upright above what it belongs to.</summary>
[NotBuilt]
public class WorldHealthbar : Component
{
    public SceneObject followTarget;

    public void ShowHealthbar(bool show)
    {
    }

    /// <summary>From 0 to 1. The bar appears if it is hidden, and moves there.</summary>
    public void SetValue(float value)
    {
    }

    /// <summary>At once.</summary>
    public void SetValueHard(float value)
    {
    }
}
