namespace Mirevale.Unused.Widgets;

public class EnableComponent : Component
{
    public Component Component;
    public bool Enable;

    protected override void OnCreated() => Component.Enabled = Enable;
}
