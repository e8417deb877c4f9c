using Mirevale.Economy.Products;
using Mirevale.Equipment.Gadgets;

namespace Mirevale.Equipment.Weapons;

/// <summary>Shows a figure's weapon on its body while the figure isn't using it.</summary>
public class CarriedWeapon : Component
{
    const float ReturnTime = 0.25f;   // seconds (real time) from the hands back to the body

    public SController controller;

    GadgetPreview? _preview;
    Transform2D _restTransform;
    public SceneObject? WeaponObject { get; private set; }

    public void SetPreviewWeapon(WeaponInfo? info, ProductVariantType variant) => SetPreviewWeapon(info?.GetTemplate(variant));

    /// <summary>Replaces the carried weapon, or removes it if `template` is null.</summary>
    public void SetPreviewWeapon(Template? template)
    {
        ClearPreviewWeapon();
        if (template == null)
            return;
        var weapon = template.Create<Weapon>(Object);
        weapon.RemovePhysicsAndColliders();
        weapon.ShowGraphicsForPreview(true);
        weapon.SetSortingOrder(SUtils.limbsOrderLayers[weapon.sortingOrderPreviewLimb] + weapon.sortingOrderPreviewOffset);
        WeaponObject = weapon.Object;
        WeaponObject.LocalTransform = _restTransform = new(weapon.previewPosition, weapon.previewRotation, false, new(weapon.previewScale));
        PreviewObject piece = WeaponObject.Add(new PreviewObject { TargetLimbName = weapon.previewLimbName });
        _preview = Object.Add(new SceneObject("carried weapon")).Add(new GadgetPreviewBasic { Objects = [piece] });
        _preview.Init(controller);
    }

    public void ClearPreviewWeapon()
    {
        _preview?.Dispose();
        (_preview, WeaponObject) = (null, null);
    }

    /// <summary>Shows the carried weapon, or hides it while it's in the figure's hands.</summary>
    public void ShowWeapon(bool show) => _preview?.Show(show);

    /// <summary>Moves the carried weapon from the figure's hands back to its place on the body.</summary>
    public void Holster(SWeapon drawnWeapon)
    {
        if (WeaponObject == null)
            return;
        ShowWeapon(true);
        drawnWeapon.MirroredPart.Get<SpriteVisual>()!.Enabled = false;   // hide only the sprite, so the last muzzle flash stays visible
        WeaponObject.Get<WeaponLoadVisual>()?.Weapon = drawnWeapon;
        Tween.Stop(WeaponObject);
        WeaponObject.LocalTransform = _restTransform;
        float angle = Geometry.AngleOf(drawnWeapon.weaponT.Right);
        bool isUpright = WeaponObject.Mirrored == drawnWeapon.IsMirrored;
        (WeaponObject.Position, WeaponObject.Angle) = (drawnWeapon.weaponT.Position, WeaponObject.Mirrored ? 180 - angle : angle);
        Vector2 startPosition = WeaponObject.LocalPosition;
        float angleOffset = Geometry.NormalizeAngle(WeaponObject.LocalAngle - _restTransform.Angle);
        PreviewObject piece = WeaponObject.Get<PreviewObject>()!;
        Tween.Value(WeaponObject, 1, 0, ReturnTime, remaining => piece.RestTransform = _restTransform with
        {
            Position = Vector2.Lerp(_restTransform.Position, startPosition, remaining),
            Angle = _restTransform.Angle + angleOffset * remaining,
            Scale = Vector2.Lerp(_restTransform.Scale, new(1, isUpright ? 1 : -1), remaining),
        }).InRealTime();
    }
}
