using Mirevale.LevelObjects.Scripts.MiniScripts;

namespace Mirevale.LevelObjects.Machines;

/// <summary>Kicks its body each time it is switched on.</summary>
public class RandomForceOnActivate : MF_RandomForce
{
    protected override void OnEnabled() => Invoke();
}
