namespace Mirevale.LevelObjects.Scripts.MiniScripts;

/// <summary>Each time it is switched on, and at first.</summary>
public class ME_OnActivate : MiniEvent
{
    protected override void OnEnabled() => Invoke();
}
