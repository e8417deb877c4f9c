using Mirevale.Stick.Damage;

namespace Mirevale.Gameplay.Roles;

/// <summary>Makes a figure a friend of the player, whose death loses the level.</summary>
public class SAlly : Component
{
    public SController SController;
    public PInitSettings SControllerSettings;
    public SO_DamageBehaviourSettings DamageBehaviourSettings;

    /// <summary>For levels: which way it looks.</summary>
    public SOrientation Faces { set => SControllerSettings.orientation = value; }

    public void Init()
    {
        SController.IsAlly = true;
        SController.dbs = DamageBehaviourSettings.Settings;
        SController.wounds.OnCrushedByPlayer += SPlayer.ShowCrash;
        SController.InitializeWithSettings(SControllerSettings);
        SController.ikController.ApplyOrientation(SControllerSettings.orientation);
        SController.OnDieEvent += static () => GameSystem.inst.ShowFailureScreen(GameFailure.AllyDied, useDelay: true);
    }
}
