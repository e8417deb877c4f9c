using Mirevale.Core.DebugDrawing;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cheats;

namespace Mirevale.Equipment.Weapons;

/// <summary>What every weapon has: a magazine, its pace, and how it is carried about. What a shot does is its class's own business.</summary>
public class Weapon : Component, IBounds
{
    const int TutorialReserveAmmo = 999;
    const float CheatDelayFactor = 0.1f;

    /// <summary>Named in the harm that its bullets do.</summary>
    public string weaponName = "";

    /// <summary>Room in the magazine, what lies beside it, and what is in it.</summary>
    public int maxAmmoCount, totalAmmoCount, ammoCount;

    /// <summary>A shot takes nothing from the magazine, which must not be empty all the same.</summary>
    public bool InfiniteAmmo = true;
    public WeaponTimingType timingType;

    /// <summary>Seconds from one shot to the next, and for a reload.</summary>
    public float shootDelay, reloadDelay;

    /// <summary>How hard a shot pushes its owner back, and whatever it hits.</summary>
    public float kickBackForce = 1, pushOnHitForce = 3;

    /// <summary>Where its owner carries it: on this limb's picture, so many layers before another limb.</summary>
    public string previewLimbName = "spine1", sortingOrderPreviewLimb = "spine2";
    public int sortingOrderPreviewOffset = 5;
    public Vector2 previewPosition;
    public float previewRotation, previewScale = 1;

    readonly List<Visual> _rends = [];

    /// <summary>Above the lowest of them.</summary>
    readonly Dictionary<Visual, int> _rendererLayers = [];

    double _lastShootTime, _lastReloadTime;

    public WeaponState state { get; private set; }

    public WeaponAmmoState Ammo
    {
        get => new(maxAmmoCount, totalAmmoCount, ammoCount);
        set => (maxAmmoCount, totalAmmoCount, ammoCount) = value;
    }

    /// <summary>For each shot that was accepted.</summary>
    public event Action? OnShoot;
    public event Action? OnReloadStart;
    public event Action? OnReloadEnd;

    /// <summary>Given what was in the magazine, and what is.</summary>
    public event Action<int, int>? OnAmmoChanged;

    /// <summary>Only he can cheat.</summary>
    protected virtual bool IsPlayers => false;

    bool HasWeaponCheat => IsPlayers && CheatsController.Current.SuperWeapons;

    /// <summary>Of all delays.</summary>
    float Mult => HasWeaponCheat ? CheatDelayFactor : 1;

    double Now => timingType == WeaponTimingType.realTime ? Clock.UnpausedNow : Clock.Now;

    /// <summary>False during a pause, and while it isn't ready. With an empty magazine it begins to reload.</summary>
    public virtual bool Shoot()
    {
        if (Clock.IsPaused || state != WeaponState.none)
            return false;
        if (ammoCount <= 0)
        {
            if (totalAmmoCount > 0)
                Reload();
            return false;
        }
        int previous = ammoCount;
        if (!InfiniteAmmo && !HasWeaponCheat)
            ammoCount--;
        OnShoot?.Invoke();
        (state, _lastShootTime) = (WeaponState.shootDelay, Now);
        OnAmmoChanged?.Invoke(previous, ammoCount);
        return true;
    }

    /// <summary>False if nothing is left to reload with.</summary>
    public bool Reload()
    {
        if (totalAmmoCount <= 0)
            return false;
        (state, _lastReloadTime) = (WeaponState.reload, Now);
        OnReloadStart?.Invoke();
        return true;
    }

    /// <summary>As a thing that is only carried. Lines of light stay off.</summary>
    public void ShowGraphicsForPreview(bool show)
    {
        foreach (Visual part in _rends)
            if (part.Exists())
                part.Enabled = show && part is not LineVisual;
    }

    /// <summary>Of its lowest part; the others keep their distance.</summary>
    public void SetSortingOrder(int order)
    {
        foreach (Visual part in _rends)
            part.Order = order + _rendererLayers[part];
    }

    /// <summary>Leaves what can be seen of it.</summary>
    public void RemovePhysicsAndColliders()
    {
        DestroyAll<Joint>();
        DestroyAll<Body>();
        DestroyAll<Collider>();
    }

    /// <summary>Of its pictures.</summary>
    public Box GetBounds() => VisualBounds.Compute(Object, _rends.FindAll(static part => part is SpriteVisual));
    public Color GetBoundsColor() => BoundsColors.Red;

    protected override void OnCreated()
    {
        GetAllInChildren(_rends, includeInactive: true);
        int lowest = _rends.Count == 0 ? 0 : _rends.Min(static part => part.Order);
        foreach (Visual part in _rends)
            _rendererLayers[part] = part.Order - lowest;
        if (GameSystem.Rules.Teaches)
            totalAmmoCount = TutorialReserveAmmo;
    }

    protected override void OnFrame()
    {
        if (state == WeaponState.reload && Now > _lastReloadTime + reloadDelay * Mult)
            EndReload();
        if (state == WeaponState.shootDelay && Now > _lastShootTime + shootDelay * Mult)
            state = WeaponState.none;
    }

    /// <summary>A full magazine comes from the reserve, whatever was left in the old one.</summary>
    void EndReload()
    {
        int previous = ammoCount;
        state = WeaponState.none;
        ammoCount = Math.Min(maxAmmoCount, totalAmmoCount);
        totalAmmoCount -= ammoCount;
        OnReloadEnd?.Invoke();
        OnAmmoChanged?.Invoke(previous, ammoCount);
    }

    void DestroyAll<T>() where T : Component => GetAllInChildren<T>().ForEach(static part => part.Destroy());
}
