using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Hud;
using Mirevale.Hud.Vehicles;
using Mirevale.Hud.Widgets;
using Mirevale.LevelObjects.Chunks;

namespace Mirevale.LevelObjects.Chase;

/// <summary>Sends motorcycles and the boss's truck after the player in turn, until the truck has taken enough damage. Then the endless road ends.</summary>
public class BossfightControllerJungle : ChaseController
{
    const float DefeatHealth = 100;   // below this, the boss gives up for good
    const float FinalStabilizationForce = 2000;

    public float PhaseDelay = 0.5f;   // seconds from one pursuer's defeat to the next one's arrival
    public Template EnemyJeepTemplate, BossJeepTemplate, FinalChunkTemplate;
    public float StartBossHealth = 600;
    public float MaxBossDamagePercent = 0.32f;   // fraction of the initial health the boss can lose before it falls back
    public string[] Weapons = ["Gun_0", "Gun_0", "Assault_Rifle_0"];   // the boss's weapon in each phase
    public Template[] LaterChunks = [];   // after each phase, the road continues with the next of these chunks

    BossBar _healthBar;
    float _bossHealth;
    int _phaseCount;

    protected override IEnumerable<Template> TemplatesToPreload => [EnemyJeepTemplate, BossJeepTemplate];

    /// <summary>The boss's health at which the current phase ends.</summary>
    float HealthAfterPhase => Math.Max(DefeatHealth, _bossHealth - StartBossHealth * MaxBossDamagePercent);

    /// <summary>Stops the chase when the final cutscene starts.</summary>
    public void OnReachedEnd()
    {
        StopRoutines();
        Pursuer?.Object.Destroy();
        PlayerVehicle.SetKinematic(true);
        PlayerVehicle.EnableDamage(false);
        Level.Get<LevelMusic>()!.Stop();
    }

    public void DisableStabilization() => ForEachJeep(static jeep => jeep.Enable(false));

    protected override void Level_OnLevelReady()
    {
        _bossHealth = StartBossHealth;
        base.Level_OnLevelReady();
    }

    protected override IEnumerator<After> Chase()
    {
        _healthBar = BossBar.Show(MFormat.Localize(GameSystem.inst.CurrentLevelInfo.LocalizationKey), GetPhaseThresholds());
        UpdateHealthBar(StartBossHealth);
        yield return After.Seconds(StartDelay);
        while (true)
        {
            SpawnPursuer(EnemyJeepTemplate);
            yield return After.Routine(Run(FollowUntil(() => Pursuer!.IsBeaten)));
            Run(RemoveWhenOutOfSight(Pursuer!));
            yield return After.Seconds(PhaseDelay);

            SpawnPursuer(BossJeepTemplate, _bossHealth, StartBossHealth);
            Pursuer!.Driver.weapons.currentSpawnTemplate.weaponName = Weapons[Math.Min(_phaseCount++, Weapons.Length - 1)];
            yield return After.Routine(Run(FollowUntil(IsPhaseOver)));
            SPlayer.instance.weapons.StopShooting();   // ends the slow motion, so the player can see the result
            (Pursuer as BossTruck)?.BurstBonnet();
            _bossHealth = Pursuer.Vehicle.Health;
            if (_bossHealth < DefeatHealth)
                break;
            Pursuer.GiveUp();
            PlayerVehicle.GetInChildren<Copilot>()!.Say("Chase.RiderNext");
            Scenes.First<MapChunkSystem>()!.ContinueWith([LaterChunks[Math.Min(_phaseCount, LaterChunks.Length) - 1]]);
            UpdateHealthBar(_bossHealth);
            Level.Get<LevelMusic>()!.IsFinale = HealthAfterPhase == DefeatHealth;
            Run(RemoveWhenOutOfSight(Pursuer));
            yield return After.Seconds(PhaseDelay);
        }
        Pursuer.Disengage();
        PlayerVehicle.GetInChildren<Copilot>()!.Say("Chase.HadEnough");   // the truck keeps following until the road ends
        Scenes.First<MapChunkSystem>()!.FinishWith(FinalChunkTemplate);
        ForEachJeep(static jeep => jeep.SetStabilizationForce(FinalStabilizationForce));
        Run(HideWeaponButton());
        yield return After.Routine(Run(FollowUntil(static () => false)));
    }

    /// <summary>Hides the weapon button because there is nothing left to shoot. Aiming would slow time to a near standstill and delay the end.</summary>
    static IEnumerator<After> HideWeaponButton()
    {
        yield return After.True(static () => GameplayUI.inst.CurrentScreen is VehicleControlScreen_Chase);
        ((VehicleControlScreen_Chase)GameplayUI.inst.CurrentScreen!).WeaponButton.Button.EnableRootGO(false);
    }

    /// <summary>Updates the health bar and returns whether the boss has taken enough damage to end the phase.</summary>
    bool IsPhaseOver()
    {
        float health = Pursuer!.Vehicle.Health;
        UpdateHealthBar(health);
        return health < DefeatHealth || _bossHealth - health >= StartBossHealth * MaxBossDamagePercent;
    }

    void UpdateHealthBar(float health) => _healthBar.Set(GetHealthFraction(health), isLocked: Pursuer is not BossTruck { Vehicle.Damagable: true });

    /// <summary>Converts health to a fraction of the health bar, which is empty at <see cref="DefeatHealth"/>.</summary>
    float GetHealthFraction(float health) => Math.Max(0, (health - DefeatHealth) / (StartBossHealth - DefeatHealth));

    /// <summary>Returns where each phase except the last ends, as fractions of the health bar.</summary>
    IEnumerable<float> GetPhaseThresholds()
    {
        for (float fraction = 1 - MaxBossDamagePercent; fraction * StartBossHealth > DefeatHealth; fraction -= MaxBossDamagePercent)
            yield return GetHealthFraction(fraction * StartBossHealth);
    }

    void ForEachJeep(Action<BossfightJeep> action)
    {
        foreach (Component? car in new Component?[] { Pursuer, PlayerVehicle })
            if (car.Exists() && car.GetInChildren<BossfightJeep>() is { } jeep)
                action(jeep);
    }
}
