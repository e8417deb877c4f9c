using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Hud;
using Mirevale.Hud.Vehicles;
using Mirevale.Hud.Widgets;
using Mirevale.LevelObjects.Chunks;

namespace Mirevale.LevelObjects.Chase;

/// <summary>First a motorcycle comes, then the truck with the hat on its roof, and so on until the truck can take no more. Then the endless road ends.</summary>
public class BossfightControllerJungle : ChaseController
{
    /// <summary>Below it the truck has had enough for good.</summary>
    const float DefeatHealth = 100;

    const float FinalStabilization = 2000;

    /// <summary>In seconds: the next comes while the last one is still falling back.</summary>
    public float PhaseDelay = 0.5f;

    public Template EnemyJeepTemplate, BossJeepTemplate, FinalChunkTemplate;
    public float StartBossHealth = 600;

    /// <summary>A share of it: so much he bears before he falls back.</summary>
    public float MaxBossDamagePercent = 0.32f;

    /// <summary>Of the pistol, until it is drawn no more, and of what he has then.</summary>
    public string[] Weapons = ["Gun_0", "Gun_0", "Assault_Rifle_0"];

    /// <summary>What the road is made of when he comes for the second time, for the third, and so on.</summary>
    public Template[] LaterChunks = [];

    BossBar _bar;
    float _bossHealth;
    int _visitCount;

    protected override IEnumerable<Template> Pursuers => [EnemyJeepTemplate, BossJeepTemplate];

    /// <summary>What he will have left when he falls back.</summary>
    float HealthAfterVisit => Math.Max(DefeatHealth, _bossHealth - StartBossHealth * MaxBossDamagePercent);

    /// <summary>The ending has begun: nobody chases anybody any more.</summary>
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
        _bar = BossBar.Show(MFormat.Localize(GameSystem.inst.CurrentLevelInfo.LocalizationKey), GetVisitThresholds());
        UpdateHealthBar(StartBossHealth);
        yield return After.Seconds(StartDelay);
        while (true)
        {
            SpawnPursuer(EnemyJeepTemplate);
            yield return After.Routine(Run(FollowUntil(() => Pursuer!.IsBeaten)));
            Run(RemoveWhenOutOfSight(Pursuer!));
            yield return After.Seconds(PhaseDelay);

            SpawnPursuer(BossJeepTemplate, _bossHealth, StartBossHealth);
            Pursuer!.Driver.weapons.currentSpawnTemplate.weaponName = Weapons[Math.Min(_visitCount++, Weapons.Length - 1)];
            yield return After.Routine(Run(FollowUntil(IsVisitOver)));
            SPlayer.instance.weapons.StopShooting();   // time goes on, and he sees what he has done
            (Pursuer as HatTruck)?.BurstBonnet();
            _bossHealth = Pursuer.Vehicle.Health;
            if (_bossHealth < DefeatHealth)
                break;
            Pursuer.GiveUp();
            PlayerVehicle.GetInChildren<Copilot>()!.Say("Chase.RiderNext");
            Scenes.First<MapChunkSystem>()!.ContinueWith([LaterChunks[Math.Min(_visitCount, LaterChunks.Length) - 1]]);
            UpdateHealthBar(_bossHealth);
            Level.Get<LevelMusic>()!.IsFinale = HealthAfterVisit == DefeatHealth;
            Run(RemoveWhenOutOfSight(Pursuer));
            yield return After.Seconds(PhaseDelay);
        }
        Pursuer.Disengage();
        PlayerVehicle.GetInChildren<Copilot>()!.Say("Chase.HadEnough");   // he still follows, to where the road ends
        Scenes.First<MapChunkSystem>()!.FinishWith(FinalChunkTemplate);
        ForEachJeep(static jeep => jeep.SetStabilizationForce(FinalStabilization));
        Run(HideWeaponButton());
        yield return After.Routine(Run(FollowUntil(static () => false)));
    }

    /// <summary>Nothing is left to be shot: while he aimed time would nearly stand still, and he would wait for the end in vain.</summary>
    static IEnumerator<After> HideWeaponButton()
    {
        yield return After.True(static () => GameplayUI.inst.CurrentScreen is VehicleControlScreen_Chase);
        ((VehicleControlScreen_Chase)GameplayUI.inst.CurrentScreen!).WeaponButton.Button.EnableRootGO(false);
    }

    /// <summary>For this time, or for good.</summary>
    bool IsVisitOver()
    {
        float health = Pursuer!.Vehicle.Health;
        UpdateHealthBar(health);
        return health < DefeatHealth || _bossHealth - health >= StartBossHealth * MaxBossDamagePercent;
    }

    void UpdateHealthBar(float health) => _bar.Set(GetHealthFraction(health), isLocked: Pursuer is not HatTruck { Vehicle.Damagable: true });

    /// <summary>Of all that he can bear: whoever has had enough for good has nothing left.</summary>
    float GetHealthFraction(float health) => Math.Max(0, (health - DefeatHealth) / (StartBossHealth - DefeatHealth));

    /// <summary>The shares at which all but the last end, if no shot counts for more than it should.</summary>
    IEnumerable<float> GetVisitThresholds()
    {
        for (float fraction = 1 - MaxBossDamagePercent; fraction * StartBossHealth > DefeatHealth; fraction -= MaxBossDamagePercent)
            yield return GetHealthFraction(fraction * StartBossHealth);
    }

    void ForEachJeep(Action<BossfightJeep> change)
    {
        foreach (Component? car in new Component?[] { Pursuer, PlayerVehicle })
            if (car.Exists() && car.GetInChildren<BossfightJeep>() is { } jeep)
                change(jeep);
    }
}
