using Mirevale.Economy;
using Mirevale.Economy.Products;
using Mirevale.Menus.Shop.Outfits;
using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Shop;

/// <summary>Handles outfits the player puts together from parts.</summary>
public partial class ShopScreen
{
    public ShopSkinTabsContainer SkinTabs;
    public CustomSkinsPanel CustomSkins;
    public BodyPartSelectPanel BodyParts;

    /// <summary>The product ID that stands for any of the player's own outfits.</summary>
    const string CustomSkinProduct = "skin.CustomizeSkin";

    /// <summary>Whether the shop shows the player's own outfits instead of the ready-made ones.</summary>
    bool IsCustomSkinMode => SelectedGroup.Value == ProductType.Skin && SkinTabs.IsCustom;

    /// <summary>Whether the carousel shows what the player can wear on the selected body part.</summary>
    bool IsEditingBodyPart => IsCustomSkinMode && BodyParts.IsAnySelected;

    string BodyPartTitle => $"{MFormat.Localize(BodyParts.Selected.Value.NameLKey)}: {MFormat.Localize($"skin.name.{GetWornSkin(BodyParts.Selected.Value)}")}";

    /// <summary>The name of the player's own outfit. Empty if they've deleted it but are still wearing it.</summary>
    static string CustomSkinName => RichText.Escape(CustomSkinsPanel.SelectedSkin?.Name ?? "");

    /// <summary>Opens the list of the player's own outfits and equips one of them.</summary>
    public void ShowCustomSkin(CustomSkinController skin)
    {
        SkinTabs.Select(SkinTabType.Custom);
        SelectedGroup.Value = ProductType.Skin;
        WearCustomSkin(skin);
    }

    void InitOutfits()
    {
        SkinTabs.Init();
        SkinTabs.OnSelectedChanged += (_, _) =>
        {
            if (SkinTabs.IsCustom)
                Game.Analytics.LogEvent("UI_Click_CustomSkinTab");
            if (SelectedGroup.Value == ProductType.Skin)
                SelectedGroup.CallNotify();
        };
        CustomSkins.Init();
        CustomSkins.OnSkinClick += OnSkinClick;
        BodyParts.Init();
        BodyParts.Selected.OnChanged += (_, _) => OnBodyPartChanged();
        this.Observe(SkinManager.inst.OnSkinsChanged, Draw);
    }

    void DrawOutfitTab()
    {
        BodyParts.Set(BodyPartType.None);
        SkinTabs.Enable(SelectedGroup.Value == ProductType.Skin);
        ProductsScrollView.Active = !IsCustomSkinMode;
        CustomSkins.Enable(IsCustomSkinMode);
    }

    /// <summary>Shows the controls for editing the player's own outfit if they're wearing one.</summary>
    void UpdateCustomSkinSection()
    {
        bool isEditing = IsCustomSkinMode && CustomSkinsPanel.SelectedSkin != null;
        BodyParts.Enable(isEditing);
        CustomSkins.EnableActionsPanel(isEditing && !IsEditingBodyPart);
        ProductName.Object.Parent!.Active = !IsEditingBodyPart;
        ProductScrollPanel.Get<LayoutSize>()!.Flexible = IsEditingBodyPart ? 1 : 0;
    }

    void OnSkinClick(CustomSkinController? skin)
    {
        if (skin != null)
        {
            WearCustomSkin(skin);
            return;
        }
        BodyParts.Set(BodyPartType.None);
        CustomSkinsPanel.Create(WearCustomSkin);
    }

    /// <summary>Equips one of the player's own outfits. A new one starts as a copy of what they're wearing.</summary>
    void WearCustomSkin(CustomSkinController skin)
    {
        if (skin.Model.Data.Parts.Count == 0)
            skin.Model.Data = DataController.EquipedSkin.Value.Copy();
        Game.Data.Player.SelectedCustomSkinId = skin.Model.Id;
        DataController.EquipedSkin.Value = skin.Model.Data.Copy();
        Group.Clear();
        Group.Add([CustomSkinProduct]);
        SelectedProduct.SetValueForceNotify(CustomSkinProduct);
        CustomSkins.Draw();
        if (!skin.HasPreviewTexture)
            Figure.RenderCardImage(skin).Forget();
        PlayEquipReaction((SkinInfo)Game.contentManager.GetProductInfo(CustomSkinProduct)!);
    }

    void OnBodyPartChanged()
    {
        Figure.SetBodyPartToFollow(BodyParts.IsAnySelected ? BodyParts.Selected.Value : null);
        UpdateProductScrollPanel();
        Draw();
    }

    /// <summary>Fills the carousel with everything the player can wear on the selected body part, plus the option to wear nothing.</summary>
    void DrawWardrobe()
    {
        ProductInfo nothing = Game.contentManager.SkinInfos.Find(static skin => skin.Type == SkinType.None)!;
        ProductScrollPanel.Enable(true);
        ProductScrollPanel.Draw([new(nothing), .. GetShownProducts(ProductType.Skin).Where(static skin => !EconomyManager.IsLocked(skin)).Select(static skin => new ProductScrollItem(skin))]);
        SkinType equippedSkin = GetWornSkin(BodyParts.Selected.Value);
        ProductScrollPanel.SetIndexFromItem(item => ((SkinInfo)item.Info).Type == equippedSkin);
    }

    /// <summary>Puts a piece of an outfit on the selected body part.</summary>
    void DressBodyPart(SkinInfo skin)
    {
        BodyPartInfo bodyPart = BodyParts.Selected.Value;
        if (CustomSkinsPanel.SelectedSkinController is not { } customSkin)
            return;
        customSkin.Model.Data.SetBodyPart(skin.GetSkinData().GetByPart(bodyPart.Type));
        DataController.EquipedSkin.Value = customSkin.Model.Data.Copy();
        Draw();
        Figure.RenderCardImage(customSkin).Forget();
        PlayEquipReaction(skin);
    }

    void PlayEquipReaction(SkinInfo skin)
    {
        Loadout.PlayEquipSound(skin);
        Figure.PlayReaction(skin);
    }

    static SkinType GetWornSkin(BodyPartInfo bodyPart) => DataController.EquipedSkin.Value.GetByPart(bodyPart.Type).Skin;
}
