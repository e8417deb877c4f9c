using Mirevale.Economy.Rewards;

namespace Mirevale.Menus.Rewards;

static class RewardDrawerTemplates
{
    const float TextHeight = 30;

    [Template("Prefabs/Store/RewardDrawers/Currency")]
    static SceneObject BuildCurrency()
    {
        var drawer = new RewardDrawerCurrency { CurrencyIcon = CreateIcon(), CurrencyText = UiKit.Number().Centered() };
        return CreateDrawer(drawer, drawer.CurrencyIcon, drawer.CurrencyText);
    }

    [Template("Prefabs/Store/RewardDrawers/Product")]
    static SceneObject BuildProduct()
    {
        var drawer = new RewardDrawerProduct { ProductIcon = CreateIcon(), Text = UiKit.Caption().Centered() };
        return CreateDrawer(drawer, drawer.ProductIcon, drawer.Text);
    }

    /// <summary>Creates an icon that fills the slot, with text across the bottom.</summary>
    [Template("Prefabs/Store/RewardDrawers/Lootbox")]
    static SceneObject BuildLootbox()
    {
        var drawer = new RewardDrawerLootbox { LootboxIcon = CreateIcon(), Text = UiKit.Caption().Centered() };
        return CreateDrawer(drawer, drawer.LootboxIcon, drawer.Text, bottomMargin: 0);
    }

    /// <summary>Creates a gift that shows its contents when the player clicks it.</summary>
    [Template("Prefabs/Store/RewardDrawers/Composite")]
    static SceneObject BuildComposite()
    {
        var drawer = new RewardDrawerComposite { Root = UiRect.Fill() };
        drawer.InfoButton = UiKit.Button(drawer, new("root") { new Image { Sprite = Assets.Get<Sprite>("Menus/present")!, KeepsAspect = true } });
        drawer.InfoButton.Object.Add(drawer.Root);
        return drawer.InfoButton.Object;
    }

    static Image CreateIcon() => new() { KeepsAspect = true, CatchesPointer = false };

    /// <summary>Creates an icon with text below it. The icon takes up the remaining space, so it fits slots of any size.</summary>
    static SceneObject CreateDrawer(RewardDrawer drawer, Image icon, Label text, float bottomMargin = TextHeight)
    {
        drawer.Root = UiRect.Fill();
        text.Object.Add(UiRect.Along(Anchor.Bottom, TextHeight));
        return new(drawer.GetType().Name) { drawer.Root, drawer, new SceneObject("picture") { UiRect.Fill(new Insets(0, bottomMargin, 0, 0)), icon }, text.Object };
    }
}
