using Mirevale.Economy.Products;
using Mirevale.Progression.Lootboxes;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Menus.Main.Lootboxes;

/// <summary>What was won while all slots were full. The first stands on top of the row until a slot is free.</summary>
public class WaitingLootboxes : Component
{
    public MButton Button;
    public Image Image;

    /// <summary>Of all, if there are others behind the first.</summary>
    public UINotificationDrawer Count;

    static List<RewardLootbox> All => Game.Data.Inventory.WaitingLootboxes;

    static LootboxInfo First => LootboxManager.inst.GetInfo(All[0].LootboxId);

    public void Draw()
    {
        Object.Active = All.Count > 0;
        Count.Draw(All.Count > 1, $"{All.Count}");
        if (All.Count > 0)
            Image.Sprite = First.Icon;
    }

    protected override void OnCreated() =>
        Button.OnClickEvent += static () => UINotificationManager.inst.Create(MFormat.Localize("Lootbox.Waits"), Color.White, "Default");

    /// <param name="position">On which it stands, in the row.</param>
    internal static WaitingLootboxes Build(Vector2 position)
    {
        var boxes = new WaitingLootboxes { Image = new() { KeepsAspect = true }, Count = UiKit.Badge() };
        boxes.Count.Root.Shift = new(-4, -34);   // on the lid: only epic boxes are higher
        boxes.Button = UiKit.Button(boxes, new("root") { new LayoutSize(0, 0), boxes.Image, boxes.Count.Object });
        UiRect place = UiRect.At(Anchor.BottomLeft, 0.9f * LootboxWorldSlot.BoxSize, position).Floating();
        place.Pivot = Anchor.Bottom;
        boxes.Object.Add(place);
        boxes.Object.Add(new Tooltip { Text = static () => MFormat.Localize(First.ProductNameLKey) });
        boxes.Object.Active = false;
        return boxes;
    }
}
