using Mirevale.Economy.Products;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cheats;

namespace Mirevale.Equipment.Gadgets;

/// <summary>The player's place for a gadget. It is filled up whenever he reaches a checkpoint or comes back to it, or a level that needs the gadget could no longer be won.</summary>
public class SpecialEquipmentHolder : Component
{
    const int Uses = 2, TutorialUses = 1;

    public SController controller;

    public MReactiveProperty<int> UseCount { get; } = new(0);

    /// <summary>What he has with him.</summary>
    public GadgetInfo? Gadget { get; private set; }

    /// <summary>As he carries it while he doesn't use it.</summary>
    public GadgetPreview? PreviewGadget { get; private set; }

    /// <summary>The last one that he called up.</summary>
    public Gadget? LastUsedGadget { get; private set; }

    public bool HasUses => UseCount.Value > 0;

    /// <summary>He still has it in his hands, though it does nothing any more.</summary>
    public bool HoldsUsedUpGadget => LastUsedGadget.Exists() && LastUsedGadget.IsUsedUp;

    public bool CanUse => HasUses && controller.IsFree;

    public void Init()
    {
        ResetUses();
        this.Listen<OnInGameRestartEvent>(_ => Refill());
        this.Observe(Game.DataController.OnCheatsChanged, OnCheatsChanged);
    }

    /// <summary>He has it on his back again, too.</summary>
    public void Refill()
    {
        ResetUses();
        PreviewGadget?.Show(true);
    }

    void ResetUses() => UseCount.Value = CheatsController.Current.SuperGadgets ? CheatsController.FancyNumber : GameSystem.Rules.Teaches ? TutorialUses : Uses;

    /// <summary>In place of one that is used up. False if nothing came of it; then it costs nothing either.</summary>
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

    /// <summary>Hangs the gadget on him in place of the last one.</summary>
    public void DrawGadget(GadgetInfo? gadget)
    {
        Gadget = gadget;
        PreviewGadget?.Dispose();
        PreviewGadget = gadget?.PreviewTemplate is { IsEmpty: false } preview ? preview.Asset!.Create<GadgetPreview>(Object) : null;
        PreviewGadget?.Init(controller);
    }

    /// <summary>Who gives the cheat up keeps what he has.</summary>
    void OnCheatsChanged()
    {
        if (CheatsController.Current.SuperGadgets)
            ResetUses();
    }
}
