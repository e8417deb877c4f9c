namespace Mirevale.LevelObjects.Scripts.MiniScripts;

/// <summary>Invokes its event whenever the component is enabled, including at the start.</summary>
public class ME_OnActivate : MiniEvent
{
    protected override void OnEnabled() => Invoke();
}
