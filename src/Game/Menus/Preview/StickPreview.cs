using Mirevale.Economy.Products;
using Mirevale.Equipment.Gadgets;
using Mirevale.Equipment.Weapons;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Stick.Animation;
using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Preview;

/// <summary>A figure outside of levels that shows off outfits, weapons, vehicles and stunts.</summary>
public partial class StickPreview : Component
{
    /// <summary>The position of the hand relative to the shoulder. The figure carries weapons in front of its belly to keep its face visible.</summary>
    static readonly Vector2 CarryingHandOffset = new(0.26f, -0.4f);

    /// <summary>How far a weapon can reach above its grip, in metres. Taller ones are carried with the muzzle down to keep the face visible.</summary>
    const float TallWeaponHeight = 0.6f;

    readonly EngineLogger _log = new("StickPreview");

    public SceneObject PreviewGroup;   // everything visible
    public SController PreviewController;
    public SWeaponIK WeaponIK;
    public CarriedWeapon CarriedWeapon;
    public SpecialEquipmentHolder Gadgets;

    /// <summary>The animation to play between stunts. If empty, the figure stands ready to run.</summary>
    public string IdleClip = "";
    public float CarryingAngle = 12;   // of the weapon, in degrees

    SkinData _currentSkin = new();
    SWeapon? _previewWeapon;
    bool _didInit;

    SAController Skeleton => PreviewController.animationController;

    public void Init()
    {
        if (_didInit)
            return;
        _didInit = true;
        PreviewController.InitializeWithSettings(new() { ownerType = StickmanOwnerType.Dummy, orientation = SOrientation.right, jointParamsState = JointsParamsState.strong_2_joint });
        _standingPose = (Skeleton.Object.Position, Skeleton.Object.Angle);
        PlayRunIdleAnimation();
        SetPreviewMode(PreviewMode.Stick);
        SetViewBounds(GetTargetBounds());
    }

    public void Enable(bool enable)
    {
        PreviewGroup.Active = enable;
        if (enable)
        {
            Init();
            MeasureOutfit();
        }
        HideOtherCameras(enable);
    }

    public void DrawSkin(SkinData skin)
    {
        _log.Info($"DrawStick {skin}");
        _currentSkin = skin;
        PreviewController.equipmentHolder.EquipSkinOnAnimation(skin);
        if (PreviewGroup.Active)
            MeasureOutfit();   // hidden objects have no size
        if (_vehicle.Exists())
            DressRider();
    }

    /// <summary>Puts a weapon in the figure's hands, replacing the previous one.</summary>
    public void DrawWeapon(WeaponInfo weapon, ProductVariantType variant, bool playRunIdle)
    {
        ClearWeapon();
        _weaponBounds = StickmanCameraFitBounds;
        if (playRunIdle)
            PlayRunIdleAnimation();
        if (weapon.GetTemplate(variant) is not { } template)
            return;
        WeaponIK.currentWeapon = _previewWeapon = template.Create<SWeapon>();
        bool isTall = _previewWeapon.GetBounds().High.Y - _previewWeapon.Object.Position.Y > TallWeaponHeight;
        _previewWeapon.defaultPlacement = _previewWeapon.defaultPlacement.WithGrip(CarryingHandOffset, isTall ? -CarryingAngle : CarryingAngle);
        WeaponIK.EnterShootMode(carriedWeapon: null);
        _previewWeapon.IsHeld = false;   // turns off the laser sight
        WeaponIK.aimingAngle = -WeaponIK.armsIKRoot.Angle;
        HoldWeapon();
        _weaponBounds = StickmanCameraFitBounds.Union(ToStageBounds(_previewWeapon.GetBounds()));
    }

    /// <summary>Adds another figure at a position relative to the player's.</summary>
    public SceneObject AddFriend(SkinData skin, float x, SOrientation orientation, string clip)
    {
        SceneObject friendGroup = PreviewGroup.Add(new SceneObject("friend"));
        var friend = Assets.Get<Template>("Prefabs/Stick/Figure")!.Create<SController>(friendGroup);
        friend.Object.LocalPosition = new(x, PreviewTemplates.HipHeight);
        friend.InitializeWithSettings(new() { ownerType = StickmanOwnerType.Dummy, orientation = orientation });
        friend.equipmentHolder.EquipSkinOnAnimation(skin);
        friend.animationController.PlayStunt(clip);
        return friendGroup;
    }

    public void DrawWeaponOnBack(WeaponInfo weapon, ProductVariantType variant) => CarriedWeapon.SetPreviewWeapon(weapon, variant);

    public void ClearWeapon()
    {
        _previewWeapon?.Object.Destroy();
        _previewWeapon = null;
        PreviewController.ikController.ActivateIK(false, SOrientation.none);
    }

    public void DrawGadget(GadgetInfo? gadget) => Gadgets.DrawGadget(gadget);

    public void PlayRunIdleAnimation()
    {
        if (IdleClip == "")
            Skeleton.PlayRunIdleAnimation();
        else
            Skeleton.PlayStunt(IdleClip);
    }

    public void PlayWeaponKickback() => _previewWeapon?.StartKickback();

    protected override void OnLateFrame()
    {
        if (_previewWeapon.Exists())
            HoldWeapon();
        UpdateView();
    }

    void HoldWeapon()
    {
        WeaponIK.UpdateWeaponIK();
        WeaponIK.UpdateWeaponPosition();
    }
}
