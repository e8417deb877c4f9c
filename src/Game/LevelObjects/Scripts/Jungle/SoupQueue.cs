using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>Bandits queuing for soup. They ignore the player until one of them is hurt or moved, or the player gets too close.</summary>
public class SoupQueue : Component
{
    const float MaxDisplacement = 4;   // metres; bandits moved farther than this from their place give up and die
    const float UnawareSightRange = 0.5f;   // metres
    const float GiveUpDelay = 1.2f;   // seconds until a moved bandit dies

    public List<SEnemy> Bandits = [];
    public float PersonalSpace = 2.2f;   // metres; the bandits notice players who come closer
    public float SightRange = 15;   // metres, once the bandits have noticed the player
    public SceneEvent OnAllDead = new();   // raised when all bandits are dead

    readonly HashSet<SEnemy> _displacedBandits = [];

    /// <summary>Whether the bandits have noticed the player.</summary>
    bool IsAlarmed
    {
        get;
        set
        {
            field = value;
            Bandits.ForEach(bandit => bandit.weapons.attackRadius = value ? SightRange : UnawareSightRange);
        }
    }

    protected override void OnStarted()
    {
        foreach (SEnemy bandit in Bandits)
        {
            bandit.controller.OnHealthChangedEvent += (_, _) => IsAlarmed = true;
            bandit.controller.OnDieEvent += CheckSurvivors;
        }
        IsAlarmed = false;
        this.Listen<OnInGameRestartEvent>(_ => IsAlarmed = false);
    }

    protected override void OnFrame()
    {
        if (!IsAlarmed && SController.PlayerFigure is { IsFree: true } player && Bandits.Exists(bandit => Vector2.Distance(GetPosition(bandit.controller), GetPosition(player)) < PersonalSpace))
            IsAlarmed = true;
        foreach (SEnemy bandit in Bandits)
            if ((bandit.controller.isImmobilized || Vector2.Distance(GetPosition(bandit.controller), bandit.Object.Position) > MaxDisplacement) && _displacedBandits.Add(bandit))
            {
                IsAlarmed = true;
                this.Wait(bandit.controller.Die, GiveUpDelay);
            }
        PointOutLastBandit();
    }

    /// <summary>Keeps the last bandit in view while the player is aiming, even from far below.</summary>
    void PointOutLastBandit()
    {
        if (SController.PlayerFigure is { State.Value: SCState.shoot_mode } player && Bandits.FindLast(static bandit => bandit.controller.condition != SCondition.dead) is { } lastBandit
            && Vector2.Distance(GetPosition(lastBandit.controller), GetPosition(player)) < SightRange)
            CameraFollow.inst!.PointOfInterest = GetPosition(lastBandit.controller);
    }

    void CheckSurvivors()
    {
        if (Bandits.TrueForAll(static bandit => bandit.controller.condition == SCondition.dead))
            OnAllDead.Invoke();
    }

    static Vector2 GetPosition(SController figure) => figure.GetCurrentRootT().Position;

    [Template("Prefabs/Scripts/SoupQueue")]
    static SceneObject Build() => new("SoupQueue") { new SoupQueue() };
}
