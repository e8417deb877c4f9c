using Mirevale.Menus.Shop;
using Mirevale.Menus.Shop.Outfits;
using Mirevale.Stick.Skins;

namespace Mirevale.Editor.Hub;

/// <summary>Lists the outfits the player has created. They are edited in the shop.</summary>
public class CreateTabPanel_Skins : Component
{
    public MButton CreateButton;
    public VirtualList<CustomSkinController?> Cards;

    protected override void OnCreated()
    {
        CreateButton.OnClickEvent += static () => CustomSkinsPanel.Create(OpenInShop);
        this.Observe(SkinManager.inst.OnSkinsChanged, Draw);
        this.Observe(Game.DataController.EquipedSkin, (_, _) => Draw());
    }

    protected override void OnEnabled() => Draw();

    void Draw() => Cards.Draw([.. SkinManager.inst.Skins]);

    static void OpenInShop(CustomSkinController? skin) => ((ShopScreen)ScreenManager.inst.Create(new ShopScreenData())!).ShowCustomSkin(skin!);

    internal static SceneObject Build()
    {
        var panel = new CreateTabPanel_Skins { Cards = CustomSkinShopButton.CreateList(OpenInShop), CreateButton = UiKit.Button("CustomSkin.New", Palette.Sun, "plus").Sized(width: 300) };
        SceneObject root = UiKit.Column(panel.Cards, UiKit.Footer(panel.CreateButton)).Growing();
        root.Name = "Skins";
        root.Add(panel);
        return root;
    }
}
