using Mirevale.Stick.Skins;

namespace Mirevale.Stick.Outfits;

/// <summary>A piece of clothing on a limb. Clothes that cover several limbs have a main item, which refers to the items for the other limbs.</summary>
public partial class OutfitItem : EquipmentItem
{
    SpriteVisual? _sprite, _limb;

    public string targetLimbName;

    /// <summary>Whether the bare limb remains visible beneath the clothes.</summary>
    public bool showParentGraphics;

    /// <summary>The position relative to the sprite of the limb, which faces right.</summary>
    public Vector2 localPosition;
    public float localRotation;
    public Vector2 localScale = Vector2.One;

    /// <summary>The axes to mirror on a figure that faces left, in addition to mirroring the sprite itself.</summary>
    public Axis2DFlags scaleAxisToFlip, positionAxisToFlip;

    public event Action<EquipTargetType, ISLimbsHolder>? OnEquipEvent;

    public virtual BodyPartType BodyPart => BodyPartType.None;

    /// <summary>The object with the limb's sprite, which the clothes are attached to.</summary>
    public SceneObject? currentLimbParent => _limb?.Object;
    public ISLimbsHolder? currentLimbsHolder { get; private set; }

    protected virtual OutfitItem[] OtherLimbItems => [];

    public override void Equip(EquipTargetType target, ISLimbsHolder skeleton, SOrientation orientation)
    {
        base.Equip(target, skeleton, orientation);
        (_sprite, _limb) = (Get<SpriteVisual>(), SUtils.GetLimb(skeleton, targetLimbName)!.GetGraphics());
        currentLimbsHolder = skeleton;
        Object.SetParent(_limb.Object);
        Axis2DFlags mirroredAxes = orientation == SOrientation.left ? Axis2DFlags.All : Axis2DFlags.None;
        Object.LocalTransform = new(localPosition * GetFlipScale(positionAxisToFlip & mirroredAxes), localRotation, false, localScale * GetFlipScale(scaleAxisToFlip & mirroredAxes));
        LimbSprites.ShiftOrder(Object, _limb.Order - SUtils.limbsOrderLayers[targetLimbName]);
        LimbSprites.SetVisible(_limb, showParentGraphics);
        foreach (OutfitItem item in OtherLimbItems)
            item.Equip(target, skeleton, target == EquipTargetType.physics_model ? SOrientation.right : orientation);
        OnEquipEvent?.Invoke(target, skeleton);
    }

    public override void Unequip()
    {
        foreach (OutfitItem item in OtherLimbItems)
            item.Unequip();
        base.Unequip();
        ShowLimb(true);
        Object.Destroy();
    }

    public void ShowGraphics(bool show)
    {
        Object.Active = show;
        ShowLimb(!show || showParentGraphics);
        foreach (OutfitItem item in OtherLimbItems)
            item.ShowGraphics(show);
    }

    /// <summary>Copies the limb's colour effects to the clothes, e.g. soot or the flash when it's hit.</summary>
    protected override void OnLateFrame()
    {
        if (_sprite != null && _limb != null)
            (_sprite.Color, _sprite.Shader, _sprite.Values) = (_limb.Color, _limb.Shader, _limb.Values);
    }

    void ShowLimb(bool show)
    {
        if (_limb.Exists())
            LimbSprites.SetVisible(_limb, show);
    }

    static Vector2 GetFlipScale(Axis2DFlags mirroredAxes) => new(mirroredAxes.IsSet(Axis2DFlags.X) ? -1 : 1, mirroredAxes.IsSet(Axis2DFlags.Y) ? -1 : 1);
}
