using Mirevale.Economy.Products;
using Mirevale.Equipment.Gadgets;
using Mirevale.Equipment.Weapons;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Stick.Animation;
using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Preview;

/// <summary>A figure away from any level, which wears, holds, rides and does whatever it is told to show.</summary>
public partial class StickPreview : Component
{
    /// <summary>It carries its weapon in front of its belly, so that one sees its face: where its hand is, from its shoulder.</summary>
    static readonly Vector2 CarryingHand = new(0.26f, -0.4f);

    /// <summary>In metres above its grip: it is carried with its muzzle down, or it would hide the face.</summary>
    const float TallWeaponHeight = 0.6f;

    readonly EngineLogger _log = new("StickPreview");

    /// <summary>What is seen of it.</summary>
    public SceneObject PreviewGroup;
    public SController PreviewController;
    public SWeaponIK WeaponIK;
    public CarriedWeapon CarriedWeapon;
    public SpecialEquipmentHolder Gadgets;

    /// <summary>What it does while it shows nothing else; the waiting for a run if none is named.</summary>
    public string IdleClip = "";

    /// <summary>How steep it carries its weapon.</summary>
    public float CarryingAngle = 12;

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
        EnableCamera(enable);
    }

    public void DrawSkin(SkinData skin)
    {
        _log.Info($"DrawStick {skin}");
        _currentSkin = skin;
        PreviewController.equipmentHolder.EquipSkinOnAnimation(skin);
        if (PreviewGroup.Active)
            MeasureOutfit();   // what is hidden has no size until it is shown
        if (_vehicle.Exists())
            DressRider();
    }

    /// <summary>In its hands, in place of the last one.</summary>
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
        _previewWeapon.defaultPlacement = _previewWeapon.defaultPlacement.WithGrip(CarryingHand, isTall ? -CarryingAngle : CarryingAngle);
        WeaponIK.EnterShootMode(carried: null);
        _previewWeapon.IsHeld = false;   // or it would shine ahead
        WeaponIK.aimingAngle = -WeaponIK.armsIKRoot.Angle;
        HoldWeapon();
        _weaponBounds = StickmanCameraFitBounds.Union(ToStageBounds(_previewWeapon.GetBounds()));
    }

    /// <summary>Somebody else stands there too. His place counts from the figure's.</summary>
    public SceneObject AddFriend(SkinData skin, float x, SOrientation orientation, string clip)
    {
        SceneObject group = PreviewGroup.Add(new SceneObject("friend"));
        var friend = Assets.Get<Template>("Prefabs/Stick/Figure")!.Create<SController>(group);
        friend.Object.LocalPosition = new(x, PreviewTemplates.HipHeight);
        friend.InitializeWithSettings(new() { ownerType = StickmanOwnerType.Dummy, orientation = orientation });
        friend.equipmentHolder.EquipSkinOnAnimation(skin);
        friend.animationController.PlayStunt(clip);
        return group;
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
