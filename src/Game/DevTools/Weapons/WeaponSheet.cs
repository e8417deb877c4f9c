using Mirevale.DevTools.Yard;
using Mirevale.Economy.Products;
using Mirevale.Gameplay.Roles;

namespace Mirevale.DevTools.Weapons;

/// <summary>Every weapon with its variants in the player's hands, from both sides, and as he carries it.</summary>
static class WeaponSheet
{
    /// <summary>In pixels and metres.</summary>
    const int Width = 320, Height = 300;
    const float Reach = 1.25f;
    const int InRow = 9;

    [Command("weapons.sheet")]
    static async Task Take(string file)
    {
        var pictures = new List<Texture>();
        foreach (WeaponInfo info in Game.contentManager.WeaponInfos.OrderBy(static info => info.Type))
            foreach (Template? weapon in info.Variants.OfType<WeaponVariantInfo>().Select(static variant => variant.TemplateRef.Asset).Prepend(info.TemplateRef.Asset))
                if (weapon != null)
                {
                    pictures.Add(await Show(weapon, SOrientation.right));
                    pictures.Add(await Show(weapon, SOrientation.left));
                    pictures.Add(await ShowCarried(weapon));
                }
        await PictureStrip.Save(file, pictures, InRow);
    }

    static async Task<Texture> Show(Template weapon, SOrientation side)
    {
        using Trial trial = new();
        int way = SUtils.ToInt(side);
        Marksman.Add(trial, weapon, () => new(1000 * way, Trial.Depth + 1.4f), side);
        await After.Seconds(0.5f);
        return PictureStrip.LookAt(new(0.45f * way, Trial.Depth + 1.12f), Reach, Width, Height);
    }

    static async Task<Texture> ShowCarried(Template weapon)
    {
        using Trial trial = new();
        SPlayer player = trial.AddPlayer(FigureYard.HipHeight).Get<SPlayer>()!;
        player.weapons.carriedWeapon.SetPreviewWeapon(weapon);
        await After.Seconds(0.5f);
        return PictureStrip.LookAt(new(0, Trial.Depth + 1.12f), Reach, Width, Height);
    }
}
