using Mirevale.Progression.Lootboxes;
using Mirevale.Ui.Layout;

namespace Mirevale.Menus.Main.Lootboxes;

/// <summary>The player's lootboxes, lined up on the grass beside the figure.</summary>
public class LootboxWorldHolder : Component
{
    public Template SlotTemplate;
    public SceneObject SlotsContainer;

    /// <summary>Makes room for the figure in portrait windows, between the second and third slot.</summary>
    public SceneObject FigureGap;
    public WaitingLootboxes WaitingLootboxes;

    readonly List<LootboxWorldSlot> _slots = [];
    LootboxWorldSlot? _shortcutSlot;

    static LootboxManager Manager => LootboxManager.inst;

    /// <summary>The slot the keyboard shortcut opens: the first with a lootbox that's ready, or else the first that isn't empty.</summary>
    LootboxWorldSlot? ShortcutSlot => _slots.Find(static slot => slot.IsReady) ?? _slots.Find(static slot => !slot.IsEmpty);

    /// <summary>Whether a lootbox is hopping because it's ready to open.</summary>
    public bool HasHoppingLootbox => _shortcutSlot is { IsReady: true };

    public void Init()
    {
        for (int i = 0; i < LootboxManager.Info.SlotCount; i++)
        {
            var slot = SlotTemplate.Create<LootboxWorldSlot>(SlotsContainer);
            slot.Init();
            _slots.Add(slot);
        }
        WaitingLootboxes.Object.SiblingIndex = int.MaxValue;
        FigureGap.SiblingIndex = _slots.Count / 2;
        this.Observe(Game.DataController.OnLootboxesChanged, Draw);
        this.Observe(Game.Localization.OnLanguageChanged, Draw);
    }

    public void Draw()
    {
        foreach ((int id, LootboxWorldSlot slot) in _slots.Index())
            if (Manager.Get(id) is { } lootbox)
            {
                if (WaitingLootboxes.Object.Active && !slot.Contains(lootbox))
                    slot.HopInFrom(WaitingLootboxes.Object.Position);
                slot.Draw(lootbox, Manager.GetInfo(lootbox.LootboxId));
            }
            else
                slot.Clear();
        WaitingLootboxes.Draw();
    }

    public void Tick()
    {
        FigureGap.Active = App.IsPortrait;
        foreach (LootboxWorldSlot slot in _slots)
            slot.Tick();
        LootboxWorldSlot? shortcutSlot = ShortcutSlot;
        if (shortcutSlot == _shortcutSlot)
            return;
        _shortcutSlot?.HasKey = false;
        shortcutSlot?.HasKey = true;
        _shortcutSlot = shortcutSlot;
    }

    internal static LootboxWorldHolder Build()
    {
        const float margin = 40, gap = 10, bottom = 24, portraitBottom = 289;
        var holder = new LootboxWorldHolder
        {
            SlotTemplate = new("LootboxWorldSlot", LootboxWorldSlot.Build),
            FigureGap = new("figure", active: false) { new LayoutSize(0, 0) { Flexible = 1 } },
            WaitingLootboxes = WaitingLootboxes.Build(new(LootboxWorldSlot.Width + gap / 2, LootboxWorldSlot.LidHeight)),
        };
        holder.SlotsContainer = new("boxes")
        {
            UiRect.At(Anchor.BottomLeft, new(4 * (LootboxWorldSlot.Width + gap), LootboxWorldSlot.Height), new(margin, bottom)), new PortraitRect(UiRect.At(Anchor.Bottom, new(692, LootboxWorldSlot.Height), new(0, portraitBottom))),
            holder, new Row { Spacing = gap }, holder.FigureGap, holder.WaitingLootboxes.Object,
        };
        return holder;
    }
}
