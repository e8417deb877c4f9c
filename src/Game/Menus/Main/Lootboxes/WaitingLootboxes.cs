using Mirevale.Economy.Products;
using Mirevale.Progression.Lootboxes;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Menus.Main.Lootboxes;

/// <summary>Lootboxes the player won while all slots were full. The first one sits on top of the row until a slot becomes free.</summary>
public class WaitingLootboxes : Component
{
    public MButton Button;
    public Image Image;
    public UINotificationDrawer CountBadge;   // shown if more than one is waiting

    static List<RewardLootbox> All => Game.Data.Inventory.WaitingLootboxes;

    static LootboxInfo First => LootboxManager.inst.GetInfo(All[0].LootboxId);

    public void Draw()
    {
        Object.Active = All.Count > 0;
        CountBadge.Draw(All.Count > 1, $"{All.Count}");
        if (All.Count > 0)
            Image.Sprite = First.Icon;
    }

    protected override void OnCreated() =>
        Button.OnClickEvent += static () => UINotificationManager.inst.Create(MFormat.Localize("Lootbox.Waits"), Color.White, "Default");

    /// <param name="position">The lootbox's position relative to the row.</param>
    internal static WaitingLootboxes Build(Vector2 position)
    {
        var lootboxes = new WaitingLootboxes { Image = new() { KeepsAspect = true }, CountBadge = UiKit.Badge() };
        lootboxes.CountBadge.Root.Shift = new(-4, -34);   // level with the lid; only epic lootboxes are taller
        lootboxes.Button = UiKit.Button(lootboxes, new("root") { new LayoutSize(0, 0), lootboxes.Image, lootboxes.CountBadge.Object });
        UiRect rect = UiRect.At(Anchor.BottomLeft, 0.9f * LootboxWorldSlot.BoxSize, position).Floating();
        rect.Pivot = Anchor.Bottom;
        lootboxes.Object.Add(rect);
        lootboxes.Object.Add(new Tooltip { Text = static () => MFormat.Localize(First.ProductNameLKey) });
        lootboxes.Object.Active = false;
        return lootboxes;
    }
}
