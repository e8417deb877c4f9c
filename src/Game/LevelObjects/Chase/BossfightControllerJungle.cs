using Mirevale.Equipment.Vehicles.Cars;

namespace Mirevale.LevelObjects.Chase;

/// <summary>First a motorcycle comes, then the truck with the hat on its roof, and so on until the truck can take no more. Then the road ends.</summary>
public class BossfightControllerJungle : ChaseController
{
    /// <summary>Below it the truck has had enough for good.</summary>
    const float LastHealth = 100;

    const float LastStabilization = 2000;

    public Template EnemyJeepTemplate, BossJeepTemplate;
    public float StartBossHealth = 600;

    /// <summary>A share of it: so much he bears before he falls back.</summary>
    public float MaxBossDamagePercent = 0.32f;
    public AudioSource MusicSource;

    float _bossHealth;
    bool _shouldEnd, _reachedEnding;

    /// <summary>The ending has begun: nobody chases anybody any more.</summary>
    public void OnReachedEnd()
    {
        _reachedEnding = true;
        StopRoutines();
        Pursuer?.Object.Destroy();
        PlayerVehicle.SetKinematic(true);
        PlayerVehicle.EnableDamage(false);
        MusicSource.Stop();
    }

    public void DisableStabilization() => ForEachJeep(static jeep => jeep.Enable(false));

    protected override IEnumerator<After> Chase()
    {
        _bossHealth = StartBossHealth;
        yield return After.Seconds(StartDelay);
        while (!_shouldEnd)
        {
            for (Appear(EnemyJeepTemplate); !Pursuer!.IsBeaten; BringBack())
            {
                Pursuer.SetGoalPosition(Goal);
                yield return After.Frame;
            }
            yield return After.Routine(Run(LoseSightOfPursuer()));

            Appear(BossJeepTemplate, _bossHealth, StartBossHealth);
            yield return After.Frames(2);   // until he has his health
            for (; Pursuer.Vehicle.Health > _bossHealth - StartBossHealth * MaxBossDamagePercent && Pursuer.Vehicle.Health >= LastHealth; BringBack())
            {
                Pursuer.SetGoalPosition(Goal);
                yield return After.Frame;
            }
            Pursuer.Vehicle.EnableDamage(false);
            _bossHealth = Pursuer.Vehicle.Health;
            if (_bossHealth < LastHealth)
                End();
            else
                yield return After.Routine(Run(LoseSightOfPursuer()));
        }
        for (; !_reachedEnding; BringBack())
        {
            Pursuer!.SetGoalPosition(Goal);
            yield return After.Frame;
        }
    }

    void End()
    {
        _shouldEnd = true;
        MapChunkSystem.FinishWith(FinalChunkTemplate);
        ForEachJeep(static jeep => jeep.SetStabilizationForce(LastStabilization));
    }

    void ForEachJeep(Action<BossfightJeep> change)
    {
        foreach (Component? car in new Component?[] { Pursuer, PlayerVehicle })
            if (car.Exists() && car.Below<BossfightJeep>() is { } jeep)
                change(jeep);
    }
}
