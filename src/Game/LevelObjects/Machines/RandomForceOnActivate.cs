using Mirevale.LevelObjects.Scripts.Mini;

namespace Mirevale.LevelObjects.Machines;

/// <summary>Kicks its body each time it is switched on.</summary>
public class RandomForceOnActivate : MF_RandomForce
{
    protected override void OnEnabled() => Invoke();
}
