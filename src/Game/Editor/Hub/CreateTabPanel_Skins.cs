using Mirevale.Menus.Shop;
using Mirevale.Menus.Shop.Outfits;
using Mirevale.Stick.Skins;

namespace Mirevale.Editor.Hub;

/// <summary>The outfits that the player made. The shop is where he puts them together.</summary>
public class CreateTabPanel_Skins : Component
{
    public MButton CreateButton;
    public LongList<CustomSkinController?> Cards;

    protected override void OnCreated()
    {
        CreateButton.OnClickEvent += static () => CustomSkinsPanel.Create(Open);
        this.Follow(SkinManager.inst.OnSkinsChanged, Draw);
        this.Follow(Game.DataController.EquipedSkin, (_, _) => Draw());
    }

    protected override void OnEnabled() => Draw();

    void Draw() => Cards.Draw([.. SkinManager.inst.Skins]);

    static void Open(CustomSkinController? skin) => ((ShopScreen)ScreenManager.inst.Create(new ShopScreenData())!).ShowOwn(skin!);

    internal static SceneObject Build()
    {
        var panel = new CreateTabPanel_Skins { Cards = CustomSkinShopButton.List(Open), CreateButton = Make.Button("CustomSkin.New", Paint.Sun, "plus").Sized(width: 300) };
        SceneObject whole = Make.Column(panel.Cards, Make.Footer(panel.CreateButton)).Growing();
        whole.Name = "Skins";
        whole.Add(panel);
        return whole;
    }
}
