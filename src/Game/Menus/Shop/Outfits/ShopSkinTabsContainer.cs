using Mirevale.Ui.Layout;

namespace Mirevale.Menus.Shop.Outfits;

/// <summary>The tabs for ready-made outfits and the player's own.</summary>
public class ShopSkinTabsContainer : SelectableTabContainer<ShopSkinTab, ShopSkinTabData>
{
    static readonly Vector2 Size = new(236, 56);

    public bool IsCustom => SelectedData?.Type == SkinTabType.Custom;

    public override void Init()
    {
        base.Init();
        CreateTabs([new(SkinTabType.Default), new(SkinTabType.Custom)]);
    }

    public void Select(SkinTabType type) => Select((int)type, forceNotify: false);

    protected override void SetupTab(ShopSkinTab tab, ShopSkinTabData data, int index) => tab.Text.SetKey($"SkinTab.{data.Type}");

    /// <summary>Creates the tabs to the right of the product groups, or in a row of their own in portrait windows.</summary>
    internal static ShopSkinTabsContainer Build(float topOffset)
    {
        var tabs = new ShopSkinTabsContainer { TabTemplate = new(nameof(ShopSkinTab), ShopSkinTab.Build), Root = UiRect.At(Anchor.TopRight, Size, new(0, -topOffset)).Floating() };
        tabs.Container = tabs.Root;
        _ = new SceneObject("outfits") { tabs, tabs.Root, new PortraitRect(UiRect.At(Anchor.Top, Size)), new LayoutSize(height: Size.Y), OutfitParts.CreateBackground("tabs"), new Row { Padding = 5, EqualWidths = true, Stretches = true } };
        return tabs;
    }
}
