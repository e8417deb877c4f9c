using Mirevale.Stick.Animation;
using Mirevale.Stick.Skins;

namespace Mirevale.Stick.Outfits;

/// <summary>Dresses and undresses a figure's two bodies, the skeleton and the ragdoll.</summary>
public class EquipmentPlayerHolder : Component
{
    readonly Dictionary<ISLimbsHolder, List<OutfitItem>> _currentEquipedItems = [];

    public SPController physicsController;
    public SAController animationController;
    public ValueRef<SkinInfo> SkinToLoadOnStart = new();

    public IReadOnlyDictionary<ISLimbsHolder, List<OutfitItem>> CurrentEquipedItems => _currentEquipedItems;

    /// <summary>The last built-in skin the figure was dressed in. Null if it has only worn the player's outfits.</summary>
    public SkinInfo? LastEquipedSkinInfo { get; private set; }

    public void EquipAnimationController(SkinInfo skin)
    {
        LastEquipedSkinInfo = skin;
        EquipSkinOnAnimation(skin.GetSkinData());
    }

    /// <summary>Dresses the skeleton in the player's current outfit.</summary>
    public void EquipAnimationController() => EquipSkinOnAnimation(GetEquipedSkinData());

    public void EquipSkinOnAnimation(SkinData data) => EquipOutfitItems(EquipTargetType.animation_model, animationController, data.ToOutfitItems());

    public void EquipPhysicsController(SkinInfo skin)
    {
        LastEquipedSkinInfo = skin;
        EquipOutfitItems(EquipTargetType.physics_model, physicsController, skin.GetSkinData().ToOutfitItems());
    }

    /// <summary>Dresses the ragdoll in the player's current outfit.</summary>
    public void EquipPhysicsController() => EquipOutfitItems(EquipTargetType.physics_model, physicsController, GetEquipedSkinData().ToOutfitItems());

    public SkinData GetEquipedSkinData() => IStickLevel.Current?.GetPlayerSkin() ?? Game.DataController.GetEquipedSkin();

    /// <summary>Replaces all clothes on one of the figure's bodies.</summary>
    public void EquipOutfitItems(EquipTargetType targetType, ISLimbsHolder holder, IReadOnlyList<Template> templates) => EquipItems(targetType, holder, templates, holder.Orientation);

    /// <summary>Like <see cref="EquipOutfitItems"/>, but doesn't mirror the clothes if the figure faces left.</summary>
    public void EquipCustomItems(EquipTargetType targetType, ISLimbsHolder holder, IReadOnlyList<Template> templates) => EquipItems(targetType, holder, templates, SOrientation.right);

    public void ClearStickman(ISLimbsHolder holder)
    {
        if (!_currentEquipedItems.Remove(holder, out List<OutfitItem>? items))
            return;
        foreach (OutfitItem item in items)
            if (item.Exists())
                item.Unequip();
        holder.SetCurrentEquipedItems(null);
    }

    public void LevelReset()
    {
        ClearStickman(physicsController);
        ClearStickman(animationController);
    }

    protected override void OnStarted()
    {
        if (SkinToLoadOnStart.Value is { } skin)
            EquipAnimationController(skin);
    }

    void EquipItems(EquipTargetType targetType, ISLimbsHolder holder, IReadOnlyList<Template> templates, SOrientation orientation)
    {
        ClearStickman(holder);
        if (templates.Count == 0)
            return;
        List<OutfitItem> items = [.. templates.Select(template => template.Create<OutfitItem>(Object))];
        foreach (OutfitItem item in items)
            item.Equip(targetType, holder, orientation);
        _currentEquipedItems.Add(holder, items);
        holder.SetCurrentEquipedItems(items);
    }
}
