using Mirevale.LevelObjects.Scripts.MiniScripts;

namespace Mirevale.LevelObjects.Machines;

/// <summary>Applies a random force to its body whenever the component is enabled.</summary>
public class RandomForceOnActivate : MF_RandomForce
{
    protected override void OnEnabled() => Invoke();
}
