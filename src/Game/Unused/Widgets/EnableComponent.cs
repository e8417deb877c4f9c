namespace Mirevale.Unused.Widgets;

/// <summary>Switches another component on or off when it is created.</summary>
public class EnableComponent : Component
{
    public Component Component;
    public bool Enable;

    protected override void OnCreated() => Component.Enabled = Enable;
}
