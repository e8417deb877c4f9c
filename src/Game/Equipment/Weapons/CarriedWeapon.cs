using Mirevale.Economy.Products;
using Mirevale.Equipment.Gadgets;

namespace Mirevale.Equipment.Weapons;

/// <summary>The weapon that a figure has with it and doesn't use.</summary>
public class CarriedWeapon : Component
{
    /// <summary>In real seconds, from his hands.</summary>
    const float WayBackTime = 0.25f;

    public SController controller;

    GadgetPreview? _preview;
    Transform2D _rest;

    /// <summary>Null if there is none.</summary>
    public SceneObject? Piece { get; private set; }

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
        Piece = weapon.Object;
        Piece.LocalTransform = _rest = new(weapon.previewPosition, weapon.previewRotation, false, new(weapon.previewScale));
        PreviewObject piece = Piece.Add(new PreviewObject { TargetLimbName = weapon.previewLimbName });
        _preview = Object.Add(new SceneObject("carried weapon")).Add(new GadgetPreviewBasic { Objects = [piece] });
        _preview.Init(controller);
    }

    public void ClearPreviewWeapon()
    {
        _preview?.Dispose();
        (_preview, Piece) = (null, null);
    }

    /// <summary>He can't have it in his hands and on his back.</summary>
    public void ShowWeapon(bool show) => _preview?.Show(show);

    /// <summary>Shows it on its way from his hands to its place.</summary>
    public void TakeBack(SWeapon drawn)
    {
        if (Piece == null)
            return;
        ShowWeapon(true);
        drawn.Side.Get<SpriteVisual>()!.Enabled = false;   // its last flash is still seen
        Piece.Get<WeaponLoad>()?.Weapon = drawn;
        Tween.Stop(Piece);
        Piece.LocalTransform = _rest;
        float way = Geometry.AngleOf(drawn.weaponT.Right);
        bool isUpright = Piece.Mirrored == drawn.IsMirrored;
        (Piece.Position, Piece.Angle) = (drawn.weaponT.Position, Piece.Mirrored ? 180 - way : way);
        Vector2 from = Piece.LocalPosition;
        float turn = Geometry.NormalizeAngle(Piece.LocalAngle - _rest.Angle);
        PreviewObject piece = Piece.Get<PreviewObject>()!;
        Tween.Value(Piece, 1, 0, WayBackTime, left => piece.Rest = _rest with
        {
            Position = Vector2.Lerp(_rest.Position, from, left),
            Angle = _rest.Angle + turn * left,
            Scale = Vector2.Lerp(_rest.Scale, new(1, isUpright ? 1 : -1), left),
        }).InRealTime();
    }
}
