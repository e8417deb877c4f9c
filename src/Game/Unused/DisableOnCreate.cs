namespace Mirevale.Unused;

/// <summary>For what stands in a template or a level, but begins switched off.</summary>
public class DisableOnCreate : Component
{
    protected override void OnCreated() => Object.Active = false;
}
