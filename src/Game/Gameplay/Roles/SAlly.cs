using Mirevale.Stick.Damage;

namespace Mirevale.Gameplay.Roles;

/// <summary>Turns a figure into the player's ally. If the ally dies, the level is lost.</summary>
public class SAlly : Component
{
    public SController SController;
    public PInitSettings SControllerSettings;
    public SO_DamageBehaviourSettings DamageBehaviourSettings;

    /// <summary>Which way the ally faces initially. Set by level files.</summary>
    public SOrientation Faces { set => SControllerSettings.orientation = value; }

    public void Init()
    {
        SController.IsAlly = true;
        SController.dbs = DamageBehaviourSettings.Settings;
        SController.damageReceiver.OnCrushedByPlayer += SPlayer.ShowCrash;
        SController.InitializeWithSettings(SControllerSettings);
        SController.ikController.ApplyOrientation(SControllerSettings.orientation);
        SController.OnDieEvent += static () => GameSystem.inst.ShowFailureScreen(GameFailure.AllyDied, useDelay: true);
    }
}
