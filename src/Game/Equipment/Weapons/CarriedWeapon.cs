using Mirevale.Economy.Products;
using Mirevale.Equipment.Gadgets;

namespace Mirevale.Equipment.Weapons;

/// <summary>The weapon that a figure has with it and doesn't use.</summary>
public class CarriedWeapon : Component
{
    /// <summary>In real seconds, from his hands.</summary>
    const float ReturnTime = 0.25f;

    public SController controller;

    GadgetPreview? _preview;
    Transform2D _restTransform;

    /// <summary>Null if there is none.</summary>
    public SceneObject? WeaponObject { get; private set; }

    public void SetPreviewWeapon(WeaponInfo? info, ProductVariantType variant) => SetPreviewWeapon(info?.GetTemplate(variant));

    /// <summary>In place of the last one.</summary>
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

    /// <summary>He can't have it in his hands and on his back.</summary>
    public void ShowWeapon(bool show) => _preview?.Show(show);

    /// <summary>Shows it on its way from his hands to its place.</summary>
    public void TakeBack(SWeapon drawn)
    {
        if (WeaponObject == null)
            return;
        ShowWeapon(true);
        drawn.Side.Get<SpriteVisual>()!.Enabled = false;   // its last flash is still seen
        WeaponObject.Get<WeaponLoadVisual>()?.Weapon = drawn;
        Tween.Stop(WeaponObject);
        WeaponObject.LocalTransform = _restTransform;
        float angle = Geometry.AngleOf(drawn.weaponT.Right);
        bool isUpright = WeaponObject.Mirrored == drawn.IsMirrored;
        (WeaponObject.Position, WeaponObject.Angle) = (drawn.weaponT.Position, WeaponObject.Mirrored ? 180 - angle : angle);
        Vector2 from = WeaponObject.LocalPosition;
        float turn = Geometry.NormalizeAngle(WeaponObject.LocalAngle - _restTransform.Angle);
        PreviewObject piece = WeaponObject.Get<PreviewObject>()!;
        Tween.Value(WeaponObject, 1, 0, ReturnTime, remaining => piece.RestTransform = _restTransform with
        {
            Position = Vector2.Lerp(_restTransform.Position, from, remaining),
            Angle = _restTransform.Angle + turn * remaining,
            Scale = Vector2.Lerp(_restTransform.Scale, new(1, isUpright ? 1 : -1), remaining),
        }).InRealTime();
    }
}
