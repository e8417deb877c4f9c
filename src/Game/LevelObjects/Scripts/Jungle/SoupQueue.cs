using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Cameras;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>Bandits who see nothing but their soup, until one of them is hurt or somebody jumps the queue, and again once he was taken back. Whoever hangs on a bolt, or was carried away by one, soon gives up.</summary>
public class SoupQueue : Component
{
    /// <summary>In metres: so far from his place nobody finds back.</summary>
    const float MaxDisplacement = 4;

    /// <summary>In metres: as far as they see while they wait.</summary>
    const float UnawareSightRange = 0.5f;

    /// <summary>In game seconds.</summary>
    const float GiveUpDelay = 1.2f;

    public List<SEnemy> Bandits = [];

    /// <summary>In metres: so near nobody may come.</summary>
    public float Elbow = 2.2f;

    /// <summary>In metres, once they look round.</summary>
    public float Sight = 15;

    /// <summary>Nobody is left to eat it.</summary>
    public SceneEvent OnOver = new();

    readonly HashSet<SEnemy> _displaced = [];

    /// <summary>They look round.</summary>
    bool IsAlarmed
    {
        get;
        set
        {
            field = value;
            Bandits.ForEach(bandit => bandit.weapons.attackRadius = value ? Sight : UnawareSightRange);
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
        if (!IsAlarmed && SController.PlayerFigure is { IsFree: true } player && Bandits.Exists(bandit => Vector2.Distance(PositionOf(bandit.controller), PositionOf(player)) < Elbow))
            IsAlarmed = true;
        foreach (SEnemy bandit in Bandits)
            if ((bandit.controller.isHeld || Vector2.Distance(PositionOf(bandit.controller), bandit.Object.Position) > MaxDisplacement) && _displaced.Add(bandit))
            {
                IsAlarmed = true;
                this.Wait(bandit.controller.Die, GiveUpDelay);
            }
        PointOutLastBandit();
    }

    /// <summary>To whoever aims, also from far below.</summary>
    void PointOutLastBandit()
    {
        if (SController.PlayerFigure is { State.Value: SCState.shoot_mode } player && Bandits.FindLast(static bandit => bandit.controller.condition != SCondition.dead) is { } last
            && Vector2.Distance(PositionOf(last.controller), PositionOf(player)) < Sight)
            CameraFollow.inst!.PointOfInterest = PositionOf(last.controller);
    }

    void CheckSurvivors()
    {
        if (Bandits.TrueForAll(static bandit => bandit.controller.condition == SCondition.dead))
            OnOver.Invoke();
    }

    static Vector2 PositionOf(SController figure) => figure.GetCurrentRootT().Position;

    [Template("Prefabs/Scripts/SoupQueue")]
    static SceneObject Build() => new("SoupQueue") { new SoupQueue() };
}
