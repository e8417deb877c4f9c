namespace Mirevale.Menus.Main.Lootboxes;

public partial class LootboxWorldSlot
{
    internal const float Width = 116, Height = 216;   // all heights are measured from the bottom of the slot
    internal const float LidHeight = 187;   // the top of a common lootbox
    const float GroundHeight = 118,   // where lootboxes stand
        TurfHeight = 125;   // the top of the grass

    const float PlateHeight = 82, BarWidth = 84;

    internal static readonly Vector2 BoxSize = 0.45f * new Vector2(212, 230);

    static readonly Vector2 LightSize = new(180, 127), OutlineSize = new(90, 70);

    internal static SceneObject Build()
    {
        Image light = CreateImage("light"), outline = CreateImage("empty"), ready = CreateImage("ready");
        ready.Mode = ImageMode.Sliced;
        var slot = new LootboxWorldSlot
        {
            View = MenuLootboxView.Build(BoxSize, new("light") { CreateTurfRect(LightSize), light }),
            TimerText = UiKit.Number().Centered(),
            TimerMask = new(),
            OpenNowText = UiKit.Line().Centered(),
            EmptyGroup = new("empty") { CreateTurfRect(OutlineSize), outline },
            KeyCap = UiKit.KeyCap(InputAction.Lootbox).Object,
        };
        (slot.TimerText.FontSize, slot.OpenNowText.FontSize) = (20, 14);
        Label openText = UiKit.Line("button.open_lootbox").Centered();
        (openText.FontSize, openText.Color) = (20, Palette.Sun);
        slot.Button = UiKit.Button(slot, new("root")
        {
            new Image { Color = Color.Clear },
            slot.EmptyGroup, slot.View.Light,
            (slot.LootboxSpawnPoint = new("spawn point") { UiRect.At(Anchor.Bottom, default, new(0, GroundHeight)), slot.View.Object }),
            (slot.UnlockingGroup = new("unlocking")
            {
                UiRect.Along(Anchor.Bottom, PlateHeight), UiKit.PanelImage("plate"), new Column { Align = Anchor.Center, Stretches = false, Padding = new(2, 4), Spacing = 2 },
                slot.TimerText.Object,
                new SceneObject("bar") { new LayoutSize(BarWidth, 12), UiKit.PanelImage("bar"), new SceneObject("mask") { UiRect.Fill(3), slot.TimerMask, new SceneObject("elapsed") { UiKit.PanelImage("bar-fill") } } },
                slot.OpenNowText.Object,
            }),
            (slot.ClaimGroup = new("claim") { UiRect.At(Anchor.Bottom, new(Width, 50), new(0, PlateHeight - 50)), ready, openText.Object, slot.KeyCap }),
        }).Sized(Width, Height).PressedBy(InputAction.Lootbox);
        slot.Button.Get<Highlight>()!.Background = slot.View.Image;
        slot.Key = slot.Button.Get<ButtonKey>()!;
        slot.HasKey = false;
        slot.Button.Object.Add(new Tooltip { Text = () => slot.Name });
        return slot.Button.Object;
    }

    static UiRect CreateTurfRect(Vector2 size) => UiRect.At(Anchor.Bottom, size, new(0, TurfHeight));

    static Image CreateImage(string name) => new() { Sprite = Assets.Get<Sprite>("Menus/lootbox-slots#" + name), CatchesPointer = false };
}
