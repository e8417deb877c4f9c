namespace Mirevale.Unused;

public class DisableOnCreate : Component
{
    protected override void OnCreated() => Object.Active = false;
}
