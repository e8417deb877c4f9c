using Mirevale.Stick.Behaviour.Speech;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Balloons;

/// <summary>A saucepan that protects a balloon from above. The crew boasts whenever the pan is hit.</summary>
public class BalloonPan : Component, IDamagable
{
    const float Mass = 3,   // kg
        Speed = 7,   // m/s upwards
        Spin = -4;   // rad/s

    public BalloonCrew Crew;
    public SO_DialogueConfigs BoastLines;

    public void TakeDamage(DamageArgs args) => Crew.Say(BoastLines);

    public void FallOff()
    {
        Object.SetParent(Crew.Object.Parent);
        Object.Add(new Body { Mass = Mass, Velocity = new(0, Speed), Spin = Spin });
        Destroy();   // removes only this component, so hitting the fallen pan no longer makes the crew boast
    }
}
