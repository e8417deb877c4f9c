using Mirevale.Progression.Lootboxes;
using Mirevale.Ui.Layout;

namespace Mirevale.Menus.Main.Boxes;

/// <summary>The row of the player's lootboxes, on the turf beside his figure.</summary>
public class LootboxWorldHolder : Component
{
    public Template SlotTemplate;
    public SceneObject SlotsContainer;

    /// <summary>In an upright window two stand on each side of it.</summary>
    public SceneObject BehindFigure;
    public WaitingLootboxes Waiting;

    readonly List<LootboxWorldSlot> _slots = [];
    LootboxWorldSlot? _next;

    static LootboxManager Manager => LootboxManager.inst;

    /// <summary>Which one the key opens: the first that is ready, else the first that waits.</summary>
    LootboxWorldSlot? Next => _slots.Find(static slot => slot.IsReady) ?? _slots.Find(static slot => !slot.IsEmpty);

    /// <summary>One of them is ready, and says so.</summary>
    public bool IsHopping => _next is { IsReady: true };

    public void Init()
    {
        for (int i = 0; i < LootboxManager.Info.SlotCount; i++)
        {
            var slot = SlotTemplate.Create<LootboxWorldSlot>(SlotsContainer);
            slot.Init();
            _slots.Add(slot);
        }
        Waiting.Object.SiblingIndex = int.MaxValue;
        BehindFigure.SiblingIndex = _slots.Count / 2;
        this.Follow(Game.DataController.OnLootboxesChanged, Draw);
        this.Follow(Game.Localization.OnLanguageChanged, Draw);
    }

    public void Draw()
    {
        foreach ((int id, LootboxWorldSlot slot) in _slots.Index())
            if (Manager.Get(id) is { } lootbox)
            {
                if (Waiting.Object.Active && !slot.Holds(lootbox))
                    slot.LetIn(Waiting.Object.Position);
                slot.Draw(lootbox, Manager.GetInfo(lootbox.LootboxId));
            }
            else
                slot.Clear();
        Waiting.Draw();
    }

    public void Tick()
    {
        BehindFigure.Active = App.IsPortrait;
        foreach (LootboxWorldSlot slot in _slots)
            slot.Tick();
        LootboxWorldSlot? next = Next;
        if (next == _next)
            return;
        _next?.HasKey = false;
        next?.HasKey = true;
        _next = next;
    }

    internal static LootboxWorldHolder Build()
    {
        const float margin = 40, gap = 10, below = 24, uprightBelow = 289;
        var holder = new LootboxWorldHolder
        {
            SlotTemplate = new("LootboxWorldSlot", LootboxWorldSlot.Build),
            BehindFigure = new("figure", active: false) { new LayoutSize(0, 0) { Flexible = 1 } },
            Waiting = WaitingLootboxes.Build(new(LootboxWorldSlot.Width + gap / 2, LootboxWorldSlot.Lid)),
        };
        holder.SlotsContainer = new("boxes")
        {
            UiRect.At(Anchor.BottomLeft, new(4 * (LootboxWorldSlot.Width + gap), LootboxWorldSlot.Height), new(margin, below)), new UprightPlace(UiRect.At(Anchor.Bottom, new(692, LootboxWorldSlot.Height), new(0, uprightBelow))),
            holder, new Row { Spacing = gap }, holder.BehindFigure, holder.Waiting.Object,
        };
        return holder;
    }
}
