using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Hud;

namespace Mirevale.Equipment.Gadgets;

/// <summary>What scripts can ask and tell of the player's gadget.</summary>
static class GadgetWords
{
    [Probe("gadget.uses")]
    static int Uses => SPlayer.instance.gadgets.UseCount.Value;

    /// <summary>For this level, until the game ends.</summary>
    [Command("gadget.take")]
    internal static void Take(string type)
    {
        GameSystem.inst.CurrentLevelInfo.Inventory.ForcedGadget = new(true, Enum.Parse<GadgetType>(type));
        SPlayer.instance.UpdatePreview();
        GameplayUI.inst.RagdollControls.DrawGadget();
    }
}
