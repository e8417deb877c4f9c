namespace Mirevale.Menus.Shop.Outfits;

public class ShopSkinTab : SelectableTabBase
{
    public LocalizedText Text;

    internal static SceneObject Build()
    {
        Label name = UiKit.Line("SkinTab.Default").Centered();
        name.FontSize = 20;
        var selectionGroup = new UiGroup();
        var tab = new ShopSkinTab { Text = name.Get<LocalizedText>()! };
        MButton button = UiKit.Button(tab, new("root")
        {
            new Image { Color = Color.Clear }, new Row { Align = Anchor.Center, Padding = new(14, 0), EqualWidths = true },
            new SceneObject("selection") { UiRect.Fill().Floating(), selectionGroup, OutfitParts.CreateBackground("tab") },
            name.Object,
        });
        tab.Common = button.Object.Add(new SelectableTabBaseCommon { CanvasGroup = selectionGroup, Button = button, NotSelectedAlpha = 0 });
        return button.Object;
    }
}
