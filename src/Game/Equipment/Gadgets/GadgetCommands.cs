using Mirevale.Economy.Products;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Hud;

namespace Mirevale.Equipment.Gadgets;

/// <summary>Script commands for the player's gadget.</summary>
static class GadgetCommands
{
    static SpecialEquipmentHolder Gadgets => SPlayer.instance.gadgets;

    [Probe("gadget.uses")]
    static int Uses => Gadgets.UseCount.Value;

    /// <summary>Equips a gadget. It overrides the player's choice in the current level until the game closes.</summary>
    [Command("gadget.take")]
    internal static void Take(string type)
    {
        Gadgets.DrawGadget(Assets.Get<GadgetInfo>("Content/GadgetInfos/" + type) ?? throw new PlayFailedException($"There is no gadget '{type}'."));
        if (!GameSystem.inst.Exists())
            return;
        GameSystem.inst.CurrentLevelInfo.Inventory.ForcedGadget = new(true, Enum.Parse<GadgetType>(type));
        GameplayUI.inst.RagdollControls.DrawGadget();
    }
}
