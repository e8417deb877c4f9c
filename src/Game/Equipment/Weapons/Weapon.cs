using Mirevale.Core.DebugDrawing;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cheats;

namespace Mirevale.Equipment.Weapons;

/// <summary>Handles what all weapons have in common: the magazine, the rate of fire, and how they're carried. Derived classes define the shots.</summary>
public class Weapon : Component, IBounds
{
    const int TutorialReserveAmmo = 999;
    const float CheatDelayFactor = 0.1f;

    public string weaponName = "";   // reported along with the damage the weapon causes
    public int maxAmmoCount,   // size of the magazine
        totalAmmoCount,   // shots in reserve
        ammoCount;   // shots in the magazine

    /// <summary>Whether shots use no ammunition. Even then, the weapon can't fire with an empty magazine.</summary>
    public bool InfiniteAmmo = true;
    public WeaponTimingType timingType;
    public float shootDelay,   // seconds between shots
        reloadDelay;   // seconds
    public float kickBackForce = 1,   // how hard a shot pushes the weapon's owner
        pushOnHitForce = 3;   // how hard a shot pushes whatever it hits
    public string previewLimbName = "spine1",   // the limb the carried weapon is attached to
        sortingOrderPreviewLimb = "spine2";   // the carried weapon is drawn in front of this limb
    public int sortingOrderPreviewOffset = 5;   // added to the drawing order of sortingOrderPreviewLimb
    public Vector2 previewPosition;
    public float previewRotation,   // degrees
        previewScale = 1;

    readonly List<Visual> _rends = [];

    /// <summary>The drawing order of each part, relative to the rearmost part.</summary>
    readonly Dictionary<Visual, int> _rendererLayers = [];

    double _lastShootTime, _lastReloadTime;

    public WeaponState state { get; private set; }

    public WeaponAmmoState Ammo
    {
        get => new(maxAmmoCount, totalAmmoCount, ammoCount);
        set => (maxAmmoCount, totalAmmoCount, ammoCount) = value;
    }
    public event Action? OnShoot;
    public event Action? OnReloadStart;
    public event Action? OnReloadEnd;

    /// <summary>Raised with the previous and the current number of shots in the magazine.</summary>
    public event Action<int, int>? OnAmmoChanged;
    protected virtual bool IsHeldByPlayer => false;

    bool HasWeaponCheat => IsHeldByPlayer && CheatsController.Current.SuperWeapons;
    float Mult => HasWeaponCheat ? CheatDelayFactor : 1;   // factor for all delays
    double Now => timingType == WeaponTimingType.realTime ? Clock.UnpausedNow : Clock.Now;

    /// <summary>Fires a shot, and returns whether that was possible. If the magazine is empty, starts reloading instead.</summary>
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
        int previousCount = ammoCount;
        if (!InfiniteAmmo && !HasWeaponCheat)
            ammoCount--;
        OnShoot?.Invoke();
        (state, _lastShootTime) = (WeaponState.shootDelay, Now);
        OnAmmoChanged?.Invoke(previousCount, ammoCount);
        return true;
    }

    /// <summary>Starts reloading. Returns false if the reserve is empty.</summary>
    public bool Reload()
    {
        if (totalAmmoCount <= 0)
            return false;
        (state, _lastReloadTime) = (WeaponState.reload, Now);
        OnReloadStart?.Invoke();
        return true;
    }

    /// <summary>Shows or hides the weapon while it's only being carried. Its laser stays off.</summary>
    public void ShowGraphicsForPreview(bool show)
    {
        foreach (Visual part in _rends)
            if (part.Exists())
                part.Enabled = show && part is not LineVisual;
    }

    /// <summary>Sets the drawing order of the rearmost part. All other parts keep their order relative to it.</summary>
    public void SetSortingOrder(int order)
    {
        foreach (Visual part in _rends)
            part.Order = order + _rendererLayers[part];
    }

    public void RemovePhysicsAndColliders()
    {
        DestroyComponents<Joint>();
        DestroyComponents<Body>();
        DestroyComponents<Collider>();
    }

    /// <summary>Returns the bounds of the weapon's sprites, without the laser.</summary>
    public Box GetBounds() => VisualBounds.Compute(Object, _rends.FindAll(static part => part is SpriteVisual));
    public Color GetBoundsColor() => BoundsColors.Red;

    protected override void OnCreated()
    {
        GetAllInChildren(_rends, includeInactive: true);
        int minOrder = _rends.Count == 0 ? 0 : _rends.Min(static part => part.Order);
        foreach (Visual part in _rends)
            _rendererLayers[part] = part.Order - minOrder;
        if (GameSystem.Rules.IsTutorial)
            totalAmmoCount = TutorialReserveAmmo;
    }

    protected override void OnFrame()
    {
        if (state == WeaponState.reload && Now > _lastReloadTime + reloadDelay * Mult)
            EndReload();
        if (state == WeaponState.shootDelay && Now > _lastShootTime + shootDelay * Mult)
            state = WeaponState.none;
    }

    /// <summary>Fills the magazine from the reserve. Any shots left in the old magazine are lost.</summary>
    void EndReload()
    {
        int previousCount = ammoCount;
        state = WeaponState.none;
        ammoCount = Math.Min(maxAmmoCount, totalAmmoCount);
        totalAmmoCount -= ammoCount;
        OnReloadEnd?.Invoke();
        OnAmmoChanged?.Invoke(previousCount, ammoCount);
    }

    void DestroyComponents<T>() where T : Component => GetAllInChildren<T>().ForEach(static part => part.Destroy());
}
