using Mirevale.DevTools.Sandbox;
using Mirevale.Economy.Products;
using Mirevale.Gameplay.Roles;

namespace Mirevale.DevTools.Weapons;

/// <summary>Renders every weapon and its variants, aimed to either side and carried on the back.</summary>
static class WeaponSheet
{
    const int Width = 320, Height = 300;   // pixels
    const float ViewSize = 1.25f;   // half the view height, in metres
    const int Columns = 9;

    [Command("weapons.sheet")]
    static async Task Render(string file)
    {
        var frames = new List<Texture>();
        foreach (WeaponInfo info in Game.contentManager.WeaponInfos.OrderBy(static info => info.Type))
            foreach (Template? weapon in info.Variants.OfType<WeaponVariantInfo>().Select(static variant => variant.TemplateRef.Asset).Prepend(info.TemplateRef.Asset))
                if (weapon != null)
                {
                    frames.Add(await Capture(weapon, SOrientation.right));
                    frames.Add(await Capture(weapon, SOrientation.left));
                    frames.Add(await CaptureCarried(weapon));
                }
        await FrameStrip.Save(file, frames, Columns);
    }

    static async Task<Texture> Capture(Template weapon, SOrientation facing)
    {
        using TestArena arena = new();
        int direction = SUtils.ToInt(facing);
        WeaponAimer.Add(arena, weapon, () => new(1000 * direction, TestArena.GroundY + 1.4f), facing);
        await After.Seconds(0.5f);
        return FrameStrip.CaptureFrame(new(0.45f * direction, TestArena.GroundY + 1.12f), ViewSize, Width, Height);
    }

    static async Task<Texture> CaptureCarried(Template weapon)
    {
        using TestArena arena = new();
        SPlayer player = arena.AddPlayer(FigureSandbox.HipHeight).Get<SPlayer>()!;
        player.weapons.carriedWeapon.SetPreviewWeapon(weapon);
        await After.Seconds(0.5f);
        return FrameStrip.CaptureFrame(new(0, TestArena.GroundY + 1.12f), ViewSize, Width, Height);
    }
}
