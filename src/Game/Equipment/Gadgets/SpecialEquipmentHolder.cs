using Mirevale.Economy.Products;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cheats;

namespace Mirevale.Equipment.Gadgets;

/// <summary>Holds the player's gadget and counts its uses, which are refilled at every checkpoint.</summary>
public class SpecialEquipmentHolder : Component
{
    const int DefaultUses = 2, TutorialUses = 1;

    public SController controller;

    public MReactiveProperty<int> UseCount { get; } = new(0);
    public GadgetInfo? Gadget { get; private set; }

    /// <summary>The gadget on the figure's back. Hidden while the figure is using a gadget or has no uses left.</summary>
    public GadgetPreview? PreviewGadget { get; private set; }
    public Gadget? LastUsedGadget { get; private set; }

    public bool HasUses => UseCount.Value > 0;
    public bool HoldsUsedUpGadget => LastUsedGadget.Exists() && LastUsedGadget.IsUsedUp;
    public bool CanUse => HasUses && controller.IsFree;

    public void Init()
    {
        ResetUses();
        this.Listen<OnInGameRestartEvent>(_ => Refill());
        this.Observe(Game.DataController.OnCheatsChanged, OnCheatsChanged);
    }

    /// <summary>Restores all uses and puts the gadget on the figure's back again.</summary>
    public void Refill()
    {
        ResetUses();
        PreviewGadget?.Show(true);
    }

    void ResetUses() => UseCount.Value = CheatsController.Current.SuperGadgets ? CheatsController.FancyNumber : GameSystem.Rules.IsTutorial ? TutorialUses : DefaultUses;

    /// <summary>Starts using the gadget, and drops the previous one if it's used up. If the gadget can't be used right now, returns false without spending a use.</summary>
    public bool Activate(GadgetInfo? gadget)
    {
        if (!CanUse || gadget is null or { Type: GadgetType.None })
            return false;
        if (HoldsUsedUpGadget)
            LastUsedGadget!.PutDown();
        Template template = gadget.Template.Asset!;
        if (!template.Sample.Get<Gadget>()!.CanEquip(controller))
            return false;
        LastUsedGadget = template.Create<Gadget>(controller.Object.Parent);
        LastUsedGadget.Equip(this, gadget);
        UseCount.Value--;
        return true;
    }

    /// <summary>Equips a gadget and shows it on the figure's back in place of the previous one.</summary>
    public void DrawGadget(GadgetInfo? gadget)
    {
        Gadget = gadget;
        PreviewGadget?.Dispose();
        PreviewGadget = gadget?.PreviewTemplate is { IsEmpty: false } preview ? preview.Asset!.Create<GadgetPreview>(Object) : null;
        PreviewGadget?.Init(controller);
    }

    /// <summary>Grants the cheat's extra uses. Turning the cheat off doesn't take them back.</summary>
    void OnCheatsChanged()
    {
        if (CheatsController.Current.SuperGadgets)
            ResetUses();
    }
}
