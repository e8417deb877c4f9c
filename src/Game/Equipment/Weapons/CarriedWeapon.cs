using Mirevale.Economy.Products;
using Mirevale.Equipment.Gadgets;
using Mirevale.Stick.Core;

namespace Mirevale.Equipment.Weapons;

/// <summary>The weapon that a figure has with it and doesn't use.</summary>
public class CarriedWeapon : Component
{
    public SController controller;

    GadgetPreview? _preview;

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
        weapon.Object.Local = new(weapon.previewPosition, weapon.previewRotation, false, new(weapon.previewScale));
        PreviewObject piece = weapon.Object.Add(new PreviewObject { TargetLimbName = weapon.previewLimbName });
        _preview = Object.Add(new SceneObject("carried weapon")).Add(new GadgetPreviewBasic { Objects = [piece] });
        _preview.Init(controller);
    }

    public void ClearPreviewWeapon()
    {
        _preview?.Dispose();
        _preview = null;
    }

    /// <summary>He can't have it in his hands and on his back.</summary>
    public void ShowWeapon(bool show) => _preview?.Show(show);
}
